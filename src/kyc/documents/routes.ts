import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.KYC_HOME_ROUTE]: NoParams;
    [RouteNames.KYC_DOCUMENTS_ROUTE]: NoParams;
    [RouteNames.KYC_PERSONAL_ROUTE]: NoParams;
    [RouteNames.KYC_ADDRESS_ROUTE]: NoParams;
    [RouteNames.KYC_DIGI_SIGN_ROUTE]: NoParams;
    [RouteNames.KYC_DONE_ROUTE]: NoParams;
  }
}

/** The steps in their order. Their data are in the records of the cache, never in route parameters. */
export const routes: RouteRow[] = [
  { name: RouteNames.KYC_HOME_ROUTE, screen: () => import('./KycHome'), title: 'KYC Process' },
  { name: RouteNames.KYC_DOCUMENTS_ROUTE, screen: () => import('./KycDocuments'), title: 'Upload documents' },
  { name: RouteNames.KYC_PERSONAL_ROUTE, screen: () => import('./KycPersonalDetails'), title: 'Personal Details' },
  { name: RouteNames.KYC_ADDRESS_ROUTE, screen: () => import('./AddressDetails'), title: 'Address Details' },
  { name: RouteNames.KYC_DIGI_SIGN_ROUTE, screen: () => import('./DigitalSignature'), title: 'Signature' },
  { name: RouteNames.KYC_DONE_ROUTE, screen: () => import('./KycDone'), hasNoHeader: true },
];
