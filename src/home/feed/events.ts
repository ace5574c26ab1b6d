import type { ActionData, NextScreen } from '@/app/destinations/cardActions';
import { createEventBus } from '@/services/eventBus';

/** A card as reports read it; a card that shows several items reports each as one of these. */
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

/** A card of a feed was seen. Whoever counts, counts each `id` once: feeds, rows and cards may all report it. */
export const HomeScreenSectionViewEvent = createEventBus<{
  card: SeenCard;
  row?: { title?: string | null } | null;
  /** Set by feeds; rows and cards do not know it. */
  rowIndex?: number;
  cardIndex: number;
}>();

/** The cards of a section came into view or left it. Only feeds publish it; a card looks for its own id. */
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

/** Plays or rests the animation around the user's picture. */
export const DisplayPicAnimationEvent = createEventBus<{
  parentComponent: 'NewHome' | 'ProfileScreen';
  shouldAnimate: boolean;
}>();

/** The Home tab tells what the portfolio of its feed is worth, each time its query begins or ends. */
export const PortfolioCardAnimationControllerEvent = createEventBus<{
  isLoading: boolean;
  parentComponent: string;
  currentValue: number;
}>();
