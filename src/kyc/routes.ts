import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { routes as documents } from './documents/routes';
import { routes as second } from './second/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.KYC_ADDITIONAL_DETAILS_ROUTE]: NoParams;
    [RouteNames.KYC_DETAILS_ROUTE]: NoParams;
    [RouteNames.KYC_DETAILS_ROUTE_V2]: NoParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.KYC_ADDITIONAL_DETAILS_ROUTE, screen: () => import('./KycAdditionalDetailsScreen') },
  { name: RouteNames.KYC_DETAILS_ROUTE, screen: () => import('./status/KycDetails'), title: 'KYC details' },
  { name: RouteNames.KYC_DETAILS_ROUTE_V2, screen: () => import('./status/KycDetailsv2') },
  ...documents,
  ...second,
];
