import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';

/** A row without a title draws its header itself. */
export const routes: RouteRow[] = [
  {
    name: RouteNames.TAX_CENTER_ROUTE,
    screen: () => import('./TaxCenter'),
    title: ({ title }) => String(title ?? ''),
  },
  { name: RouteNames.STORY_ROUTE, screen: () => import('./stories/StoryViewPager') },
  { name: RouteNames.STORY_CARDS_SCREEN, screen: () => import('./StoryCardsScreen') },
];
