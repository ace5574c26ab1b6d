import { CollectionTargets } from '@/names/constants';
import { type RouteName, RouteNames } from '@/names/routes';
import type { Navigation } from '../navigation/types';

const COLLECTION_SCREENS = new Map<string | null | undefined, RouteName>([
  [CollectionTargets.NFO_LIST, RouteNames.NFO_LISTING_SCREEN],
  [CollectionTargets.SOCIAL_LABEL, RouteNames.SOCIAL_LABELS_ROUTE],
]);

export const ClickHandlers = {
  collections: {
    /** Opens the list that belongs to the card of a fund collection. */
    onCollectionClicked(
      navigation: Pick<Navigation, 'navigate'>,
      selectedId: string | number | null | undefined,
      target?: string | null,
    ): void {
      const screen = COLLECTION_SCREENS.get(target);
      if (screen) navigation.navigate(screen);
      else navigation.navigate(RouteNames.COLLECTIONS_FUNDS_LISTING_SCREEN, { selectedId });
    },
  },
};
