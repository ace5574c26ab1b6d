import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { BankDetailsVerificationParams } from './BankDetailsVerificationScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.BANK_DETAILS_VERIFICATION_ROUTE]: BankDetailsVerificationParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, screen: () => import('./BankDetailsVerificationScreen') },
];
