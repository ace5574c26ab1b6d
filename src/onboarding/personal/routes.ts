import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { PersonalDetailsParams } from './detailsSaved';
import type { NonKycUserDetailsParams } from './NonKycUserDetailsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.PERSONAL_DETAILS_ROUTE]: PersonalDetailsParams;
    [RouteNames.PERSONAL_DETAILS_ROUTE_V2]: PersonalDetailsParams;
    [RouteNames.NON_KYC_USER_DETAILS_ROUTE]: NonKycUserDetailsParams;
    /** Unused: the account set-up opens all its steps with the same parameters. */
    [RouteNames.PROFILE_COMPLETION_ROUTE]: Pick<PersonalDetailsParams, 'onInfoSaved' | 'triggeredFrom'>;
  }
}

export const routes: RouteRow[] = [
  {
    name: RouteNames.PERSONAL_DETAILS_ROUTE,
    screen: () => import('./PersonalDetailsScreen'),
    title: 'Personal Details',
  },
  { name: RouteNames.PERSONAL_DETAILS_ROUTE_V2, screen: () => import('./PersonalDetailsScreenV2') },
  { name: RouteNames.NON_KYC_USER_DETAILS_ROUTE, screen: () => import('./NonKycUserDetailsScreen') },
  { name: RouteNames.PROFILE_COMPLETION_ROUTE, screen: () => import('./ProfileCompletionScreen') },
];
