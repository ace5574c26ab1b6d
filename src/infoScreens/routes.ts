import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { ExpandedCardParams } from './expanded/ExpandedCardScreen';

export interface ExpandedCardScreen02Params {
  /** The server's name for the page, as the card that leads to it gives it. */
  screenName?: string | null;
  title?: string | null;
}

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.EXPANDED_CARD_ROUTE]: ExpandedCardParams;
    [RouteNames.EXPANDED_CARD_ROUTE_02]: ExpandedCardScreen02Params;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.EXPANDED_CARD_ROUTE, screen: () => import('./expanded/ExpandedCardScreen') },
  {
    name: RouteNames.EXPANDED_CARD_ROUTE_02,
    screen: () => import('./ExpandedCardScreen02'),
    title: ({ title }) => String(title ?? ''),
  },
];
