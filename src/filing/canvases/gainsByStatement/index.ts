import type { CanvasGroup } from '../group';

/** Gains from sales, read from a statement of the broker. */
export const gainsByStatement: CanvasGroup = () => [];
