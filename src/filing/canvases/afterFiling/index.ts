import type { CanvasGroup } from '../group';
import { itrRefund, itrStatus } from './returnsList';

/** What has become of the returns that were filed. */
export const afterFiling: CanvasGroup = () => [itrRefund, itrStatus];
