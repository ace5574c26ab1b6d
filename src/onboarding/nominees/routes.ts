/*
 * Registers the nominee screen under its route name, with its parameter type, title and reporting
 * name, and loads its module through a dynamic import.
 */
import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { NomineeDetailsParams } from './NomineeDetails';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.NOMINEE_DETAILS_ROUTE]: NomineeDetailsParams;
  }
}

export const routes = {
  [R.NOMINEE_DETAILS_ROUTE]: {
    reportedAs: 'NomineeDetails',
    screen: () => import('./NomineeDetails'),
    title: 'Nominee Details',
  },
} satisfies RouteRows;
