import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { KycSampleDocumentsParams } from './KycSampleDocumentsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.KYC_DOCUMENTS_ROUTE_V2]: NoParams;
    [RouteNames.KYC_SAMPLE_DOCUMENTS_ROUTE]: KycSampleDocumentsParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.KYC_DOCUMENTS_ROUTE_V2, screen: () => import('./KycDocumentsV2') },
  { name: RouteNames.KYC_SAMPLE_DOCUMENTS_ROUTE, screen: () => import('./KycSampleDocumentsScreen') },
];
