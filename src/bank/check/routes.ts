import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { SecondaryBankDetailsVerificationParams } from './SecondaryBankDetailsVerificationScreen';
import type { BankDetailsVerificationParams } from './verificationParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.BANK_DETAILS_VERIFICATION_ROUTE]: BankDetailsVerificationParams;
    [RouteNames.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE]: SecondaryBankDetailsVerificationParams;
  }
}

export const routes: RouteRow[] = [
  {
    name: RouteNames.BANK_DETAILS_VERIFICATION_ROUTE,
    screen: () => import('./BankDetailsVerificationScreen'),
    hasNoHeader: true,
  },
  {
    name: RouteNames.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE,
    screen: () => import('./SecondaryBankDetailsVerificationScreen'),
    hasNoHeader: true,
  },
];
