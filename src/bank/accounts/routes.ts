import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { BankAndMandateDetailsParams } from './BankAndMandateDetails';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.BANK_AND_MANDATE_DETAILS_ROUTE]: BankAndMandateDetailsParams;
  }
}

export const routes = {
  [R.BANK_AND_MANDATE_DETAILS_ROUTE]: {
    reportedAs: 'BankAndMandateDetails',
    screen: () => import('./BankAndMandateDetails'),
    title: 'Bank And Mandate Details',
  },
} satisfies RouteRows;
