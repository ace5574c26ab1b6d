import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { StoryRouteParams } from './stories/StoryViewPager';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.TAX_CENTER_ROUTE]: { title?: string };
    [RouteNames.STORY_ROUTE]: StoryRouteParams;
    [RouteNames.STORY_CARDS_SCREEN]: NoParams;
    [RouteNames.INVESTMENT_PLANS_SCREEN]: NoParams;
  }
}

/** The screen of a route without `title` draws its own header. */
export const routes: RouteRow[] = [
  {
    name: RouteNames.TAX_CENTER_ROUTE,
    screen: () => import('./TaxCenter'),
    title: ({ title }) => String(title ?? 'Tax Center'),
  },
  { name: RouteNames.STORY_ROUTE, screen: () => import('./stories/StoryViewPager'), hasNoHeader: true },
  { name: RouteNames.STORY_CARDS_SCREEN, screen: () => import('./StoryCardsScreen') },
  { name: RouteNames.INVESTMENT_PLANS_SCREEN, screen: () => import('./plans/InvestmentPlansScreen') },
];
