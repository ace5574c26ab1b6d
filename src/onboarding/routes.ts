import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { ConsentScreenParams } from './consents/ConsentScreen';
import { routes as nominees } from './nominees/routes';
import { routes as personal } from './personal/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.ACCOUNT_DETAILS_ROUTE]: NoParams;
    [RouteNames.CONSENT_SCREEN_ROUTE]: ConsentScreenParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.ACCOUNT_DETAILS_ROUTE, screen: () => import('./AccountDetails'), title: 'Account Details' },
  { name: RouteNames.CONSENT_SCREEN_ROUTE, screen: () => import('./consents/ConsentScreen') },
  ...nominees,
  ...personal,
];
