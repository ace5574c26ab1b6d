import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { BankDetailsParams } from './BankDetails';
import type { BankSearchParams } from './BankSearch';
import type { BranchSearchParams } from './BranchSearch';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.BANK_DETAILS_ROUTE]: BankDetailsParams;
    [RouteNames.BANK_SEARCH_ROUTE]: BankSearchParams;
    [RouteNames.BRACNH_SEARCH_ROUTE]: BranchSearchParams;
    [RouteNames.NRI_DETAILS_ROUTE]: NoParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.BANK_DETAILS_ROUTE, screen: () => import('./BankDetails'), title: 'Bank Details' },
  { name: RouteNames.BANK_SEARCH_ROUTE, screen: () => import('./BankSearch'), title: 'Choose Bank' },
  { name: RouteNames.BRACNH_SEARCH_ROUTE, screen: () => import('./BranchSearch'), title: 'Search Branch' },
  { name: RouteNames.NRI_DETAILS_ROUTE, screen: () => import('./NRIScreen'), title: 'Bank Details' },
];
