import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { ExpandedCardParams } from './expanded/ExpandedCardScreen';

export interface ExpandedCardScreen02Params {
  /** Whatever a card of the server names; the server knows the page by it. */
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
