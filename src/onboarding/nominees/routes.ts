import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { NomineeDetailsParams } from './NomineeDetails';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.NOMINEE_DETAILS_ROUTE]: NomineeDetailsParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.NOMINEE_DETAILS_ROUTE, screen: () => import('./NomineeDetails'), title: 'Nominee Details' },
];
