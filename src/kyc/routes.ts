import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import { routes as documents } from './documents/routes';
import { routes as second } from './second/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.KYC_ADDITIONAL_DETAILS_ROUTE]: NoParams;
    [R.KYC_DETAILS_ROUTE]: NoParams;
    [R.KYC_DETAILS_ROUTE_V2]: NoParams;
  }
}

export const routes = {
  [R.KYC_ADDITIONAL_DETAILS_ROUTE]: {
    reportedAs: 'KycAdditionalDetailsScreen',
    screen: () => import('./KycAdditionalDetailsScreen'),
  },
  // The older version of the next one. Only the server leads here.
  [R.KYC_DETAILS_ROUTE]: {
    reportedAs: 'KycDetails',
    screen: () => import('./status/KycDetails'),
    title: 'KYC details',
  },
  [R.KYC_DETAILS_ROUTE_V2]: { reportedAs: 'KycStatusScreen', screen: () => import('./status/KycDetailsv2') },
  ...documents,
  ...second,
} satisfies RouteRows;
