import type { CanvasGroup } from '../group';

/** The summary of the return, its errors, the choice of the regime, and the filing itself. */
export const review: CanvasGroup = () => [];
