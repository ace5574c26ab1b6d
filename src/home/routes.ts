/*
 * Declares the routes of this folder twice over: their parameters for the type checker, and their
 * screens for the navigation. A new route needs an entry in both places.
 */
import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { StoryRouteParams } from './stories/StoryViewPager';

/**
 * Merges into the interface of the navigation module; it exists for types only and leaves nothing
 * at run time.
 */
declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.TAX_CENTER_ROUTE]: { title?: string };
    [R.STORY_ROUTE]: StoryRouteParams;
    [R.STORY_CARDS_SCREEN]: NoParams;
    [R.INVESTMENT_PLANS_SCREEN]: NoParams;
  }
}

/** The screen of a route without `title` draws its own header. */
export const routes = {
  [R.TAX_CENTER_ROUTE]: {
    reportedAs: 'TaxCenterScreen',
    // The import sits in a function, so the screen's code is requested only when that function is
    // called.
    screen: () => import('./TaxCenter'),
    title: ({ title }) => String(title ?? 'Tax Center'),
  },
  [R.STORY_ROUTE]: { reportedAs: 'StoryScreen', screen: () => import('./stories/StoryViewPager'), hasNoHeader: true },
  [R.STORY_CARDS_SCREEN]: { reportedAs: null, screen: () => import('./StoryCardsScreen') },
  // Only the server leads here.
  [R.INVESTMENT_PLANS_SCREEN]: { reportedAs: 'InvestmentPlans', screen: () => import('./plans/InvestmentPlansScreen') },
} satisfies RouteRows;
