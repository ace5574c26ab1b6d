import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { PersonalDetailsParams } from './detailsSaved';
import type { NonKycUserDetailsParams } from './NonKycUserDetailsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.PERSONAL_DETAILS_ROUTE]: PersonalDetailsParams;
    [R.PERSONAL_DETAILS_ROUTE_V2]: PersonalDetailsParams;
    [R.NON_KYC_USER_DETAILS_ROUTE]: NonKycUserDetailsParams;
    /** Unused: the account set-up opens all its steps with the same parameters. */
    [R.PROFILE_COMPLETION_ROUTE]: Pick<PersonalDetailsParams, 'onInfoSaved' | 'triggeredFrom'>;
  }
}

export const routes = {
  [R.PERSONAL_DETAILS_ROUTE]: {
    reportedAs: 'PersonalDetailsScreen',
    screen: () => import('./PersonalDetailsScreen'),
    title: 'Personal Details',
  },
  [R.PERSONAL_DETAILS_ROUTE_V2]: {
    reportedAs: 'PersonalDetailsScreenV2',
    screen: () => import('./PersonalDetailsScreenV2'),
  },
  [R.NON_KYC_USER_DETAILS_ROUTE]: {
    reportedAs: 'NonKycUserAdditionalDetailsScreen',
    screen: () => import('./NonKycUserDetailsScreen'),
  },
  [R.PROFILE_COMPLETION_ROUTE]: {
    reportedAs: 'ProfileCompletionScreen',
    screen: () => import('./ProfileCompletionScreen'),
  },
} satisfies RouteRows;
