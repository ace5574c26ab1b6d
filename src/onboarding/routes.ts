import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { ConsentScreenParams } from './consents/ConsentScreen';
import { routes as nominees } from './nominees/routes';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.CONSENT_SCREEN_ROUTE]: ConsentScreenParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.CONSENT_SCREEN_ROUTE, screen: () => import('./consents/ConsentScreen') },
  ...nominees,
];
