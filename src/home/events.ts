import { createEventBus } from '@/services/eventBus';

interface FeedCard {
  id?: string | null;
  version?: unknown;
  name?: string | null;
  analytics?: {
    header?: string | null;
    category?: string | null;
    personaType?: string | null;
    abValue?: string | null;
  } | null;
}

/** A card of a feed came into view. */
export const HomeScreenSectionViewEvent = createEventBus<{
  card: FeedCard;
  row?: { title?: string | null } | null;
  rowIndex: number;
  cardIndex: number;
}>();

export interface ActionCard {
  cta?: { target: string } | null;
  nextScreen?: { screen?: string; title?: string } | null;
}

/** A card that asks for a missing step came into view or was pressed. */
export const MandatoryActionsEvent = createEventBus<
  { type: 'view'; visible: boolean; key: string } | { type: 'clicked'; cardData?: ActionCard | null }
>();

/** Plays or rests the animation around the user's picture. */
export const DisplayPicAnimationEvent = createEventBus<{
  parentComponent: 'NewHome' | 'ProfileScreen';
  shouldAnimate: boolean;
}>();
