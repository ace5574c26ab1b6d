import type { ActionData, NextScreen } from '@/app/destinations/cardActions';
import { createEventBus } from '@/services/eventBus';

/** What analytics record of a card that was seen. A card with several items reports each item as one of these. */
export interface SeenCard {
  id?: string | null;
  type?: string | null;
  version?: number | null;
  name?: string | null;
  analytics?: {
    header?: string | null;
    category?: string | null;
    personaType?: string | null;
    abValue?: string | null;
  } | null;
}

/**
 * A card of a feed was seen. Feeds, rows and cards may all report the same card, so a listener has to count each `id`
 * only once.
 */
export const HomeScreenSectionViewEvent = createEventBus<{
  card: SeenCard;
  row?: { title?: string | null } | null;
  /** Set only by feeds: rows and cards do not know it. */
  rowIndex?: number;
  cardIndex: number;
}>();

/** Whether a card is in view. The section tracker publishes it for each card; `useCardVisible` listens for one card. */
export const CardVisibilityEvent = createEventBus<{
  id?: string | null;
  type?: string | null;
  isVisible: boolean;
  rowIndex: number;
  cardIndex: number;
}>();

export interface ActionCard {
  cta?: { target?: string | null } | null;
  nextScreen?: NextScreen | null;
  data?: ActionData | null;
}

/** A card that asks for a missing step came into view or was pressed. */
export const MandatoryActionsEvent = createEventBus<
  { type: 'view'; visible: boolean; key: string } | { type: 'clicked'; cardData?: ActionCard | null }
>();

/** Starts or pauses the animation that is shown in place of the user's photo. */
export const DisplayPicAnimationEvent = createEventBus<{
  parentComponent: 'NewHome' | 'ProfileScreen';
  shouldAnimate: boolean;
}>();

/** The value of the portfolio. The Home tab publishes it whenever the query of its feed starts or ends. */
export const PortfolioCardAnimationControllerEvent = createEventBus<{
  isLoading: boolean;
  parentComponent: string;
  currentValue: number;
}>();
