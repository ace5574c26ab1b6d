import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { BankDetailsVerificationParams } from './BankDetailsVerificationScreen';
import type { SecondaryBankDetailsVerificationParams } from './SecondaryBankDetailsVerificationScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.BANK_DETAILS_VERIFICATION_ROUTE]: BankDetailsVerificationParams;
    [RouteNames.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE]: SecondaryBankDetailsVerificationParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, screen: () => import('./BankDetailsVerificationScreen') },
  {
    name: RouteNames.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE,
    screen: () => import('./SecondaryBankDetailsVerificationScreen'),
  },
];
