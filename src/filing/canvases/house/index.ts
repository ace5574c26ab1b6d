import type { CanvasGroup } from '../group';

/** Houses, and income from interest and dividends. */
export const house: CanvasGroup = () => [];
