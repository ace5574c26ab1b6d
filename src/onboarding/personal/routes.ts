import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { PersonalDetailsParams } from './detailsSaved';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.PERSONAL_DETAILS_ROUTE]: PersonalDetailsParams;
  }
}

export const routes: RouteRow[] = [
  {
    name: RouteNames.PERSONAL_DETAILS_ROUTE,
    screen: () => import('./PersonalDetailsScreen'),
    title: 'Personal Details',
  },
];
