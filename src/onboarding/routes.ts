import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { ConsentScreenParams } from './consents/ConsentScreen';
import { routes as nominees } from './nominees/routes';
import { routes as personal } from './personal/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.ACCOUNT_DETAILS_ROUTE]: NoParams;
    [R.CONSENT_SCREEN_ROUTE]: ConsentScreenParams;
  }
}

export const routes = {
  [R.ACCOUNT_DETAILS_ROUTE]: {
    reportedAs: 'AccountDetails',
    screen: () => import('./AccountDetails'),
    title: 'Account Details',
  },
  [R.CONSENT_SCREEN_ROUTE]: {
    reportedAs: 'ConsentScreen',
    screen: () => import('./consents/ConsentScreen'),
    stacks: [R.APP_ROUTE, R.AUTH_ROUTE],
  },
  ...nominees,
  ...personal,
} satisfies RouteRows;
