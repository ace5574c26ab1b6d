import type { CanvasGroup } from '../group';

/** Who files, the bank accounts, and the taxes paid so far. */
export const person: CanvasGroup = () => [];
