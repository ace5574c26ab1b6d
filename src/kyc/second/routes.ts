import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { KycSampleDocumentsParams } from './KycSampleDocumentsScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.KYC_DOCUMENTS_ROUTE_V2]: NoParams;
    [R.KYC_SAMPLE_DOCUMENTS_ROUTE]: KycSampleDocumentsParams;
  }
}

export const routes = {
  [R.KYC_DOCUMENTS_ROUTE_V2]: { reportedAs: 'KycDocumentsScreenv2', screen: () => import('./KycDocumentsV2') },
  [R.KYC_SAMPLE_DOCUMENTS_ROUTE]: {
    reportedAs: 'KycSampleDocumentsScreen',
    screen: () => import('./KycSampleDocumentsScreen'),
  },
} satisfies RouteRows;
