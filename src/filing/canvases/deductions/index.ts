import type { CanvasGroup } from '../group';

/** What comes off the income. */
export const deductions: CanvasGroup = () => [];
