import type { CanvasGroup } from '../group';

/** Gains from sales, as the user enters them. */
export const gainsByHand: CanvasGroup = () => [];
