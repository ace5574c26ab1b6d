import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { SecondaryBankDetailsVerificationParams } from './SecondaryBankDetailsVerificationScreen';
import type { BankDetailsVerificationParams } from './verificationParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.BANK_DETAILS_VERIFICATION_ROUTE]: BankDetailsVerificationParams;
    [R.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE]: SecondaryBankDetailsVerificationParams;
  }
}

export const routes = {
  [R.BANK_DETAILS_VERIFICATION_ROUTE]: {
    reportedAs: 'BankDetailsVerificationScreen',
    screen: () => import('./BankDetailsVerificationScreen'),
    hasNoHeader: true,
  },
  [R.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE]: {
    reportedAs: null,
    screen: () => import('./SecondaryBankDetailsVerificationScreen'),
    hasNoHeader: true,
  },
} satisfies RouteRows;
