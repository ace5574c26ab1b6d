import type { CanvasGroup } from '../group';

/** What the company that hands in the returns asks of the user. */
export const intermediary: CanvasGroup = () => [];
