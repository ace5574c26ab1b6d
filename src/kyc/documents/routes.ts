import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.KYC_HOME_ROUTE]: NoParams;
    [RouteNames.KYC_DOCUMENTS_ROUTE]: NoParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.KYC_HOME_ROUTE, screen: () => import('./KycHome'), title: 'KYC Process' },
  { name: RouteNames.KYC_DOCUMENTS_ROUTE, screen: () => import('./KycDocuments'), title: 'Upload documents' },
];
