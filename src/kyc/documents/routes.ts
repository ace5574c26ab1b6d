import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.KYC_HOME_ROUTE]: NoParams;
    [R.KYC_DOCUMENTS_ROUTE]: NoParams;
    [R.KYC_PERSONAL_ROUTE]: NoParams;
    [R.KYC_ADDRESS_ROUTE]: NoParams;
    [R.KYC_DIGI_SIGN_ROUTE]: NoParams;
    [R.KYC_DONE_ROUTE]: NoParams;
  }
}

/** The steps in their order. Their data are in the records of the cache, never in route parameters. */
export const routes = {
  [R.KYC_HOME_ROUTE]: {
    reportedAs: 'KycHome',
    screen: () => import('./KycHome'),
    title: 'KYC Process',
    stacks: [R.APP_ROUTE, R.KYC_ROUTE],
  },
  [R.KYC_DOCUMENTS_ROUTE]: {
    reportedAs: 'KycDocuments',
    screen: () => import('./KycDocuments'),
    title: 'Upload documents',
    stacks: [R.APP_ROUTE, R.KYC_ROUTE],
  },
  [R.KYC_PERSONAL_ROUTE]: {
    reportedAs: 'KycPersonalDetails',
    screen: () => import('./KycPersonalDetails'),
    title: 'Personal Details',
  },
  [R.KYC_ADDRESS_ROUTE]: {
    reportedAs: 'KycAddress',
    screen: () => import('./AddressDetails'),
    title: 'Address Details',
  },
  [R.KYC_DIGI_SIGN_ROUTE]: {
    reportedAs: 'KycDigitalSignature',
    screen: () => import('./DigitalSignature'),
    title: 'Signature',
    stacks: [R.APP_ROUTE, R.KYC_ROUTE],
  },
  [R.KYC_DONE_ROUTE]: { reportedAs: 'KycDone', screen: () => import('./KycDone'), hasNoHeader: true },
} satisfies RouteRows;
