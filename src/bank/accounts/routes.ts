import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { BankAndMandateDetailsParams } from './BankAndMandateDetails';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.BANK_AND_MANDATE_DETAILS_ROUTE]: BankAndMandateDetailsParams;
  }
}

export const routes: RouteRow[] = [
  {
    name: RouteNames.BANK_AND_MANDATE_DETAILS_ROUTE,
    screen: () => import('./BankAndMandateDetails'),
    title: 'Bank And Mandate Details',
  },
];
