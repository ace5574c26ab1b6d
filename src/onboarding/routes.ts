import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

export const routes: RouteRow[] = [
  { name: RouteNames.CONSENT_SCREEN_ROUTE, screen: () => import('./consents/ConsentScreen') },
];
