import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { ExpandedCardParams } from './expanded/ExpandedCardScreen';

export interface ExpandedCardScreen02Params {
  /** The server's name for the page, as the card that leads to it gives it. */
  screenName?: string | null;
  title?: string | null;
}

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.EXPANDED_CARD_ROUTE]: ExpandedCardParams;
    [R.EXPANDED_CARD_ROUTE_02]: ExpandedCardScreen02Params;
  }
}

export const routes = {
  // Only the server leads here.
  [R.EXPANDED_CARD_ROUTE]: { reportedAs: 'ExpandedCard', screen: () => import('./expanded/ExpandedCardScreen') },
  [R.EXPANDED_CARD_ROUTE_02]: {
    reportedAs: 'ExpandedCard',
    screen: () => import('./ExpandedCardScreen02'),
    title: ({ title }) => String(title ?? ''),
  },
} satisfies RouteRows;
