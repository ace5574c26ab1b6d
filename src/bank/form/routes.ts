import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { BankDetailsParams } from './BankDetails';
import type { BankSearchParams } from './BankSearch';
import type { BranchSearchParams } from './BranchSearch';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.BANK_DETAILS_ROUTE]: BankDetailsParams;
    [R.BANK_SEARCH_ROUTE]: BankSearchParams;
    [R.BRACNH_SEARCH_ROUTE]: BranchSearchParams;
    [R.NRI_DETAILS_ROUTE]: NoParams;
  }
}

export const routes = {
  [R.BANK_DETAILS_ROUTE]: { reportedAs: 'BankDetails', screen: () => import('./BankDetails'), title: 'Bank Details' },
  [R.BANK_SEARCH_ROUTE]: { reportedAs: 'BankSearch', screen: () => import('./BankSearch'), title: 'Choose Bank' },
  [R.BRACNH_SEARCH_ROUTE]: {
    reportedAs: 'BranchSearch',
    screen: () => import('./BranchSearch'),
    title: 'Search Branch',
  },
  // Only the server leads here.
  [R.NRI_DETAILS_ROUTE]: { reportedAs: 'NRIDetailsScreen', screen: () => import('./NRIScreen'), title: 'Bank Details' },
} satisfies RouteRows;
