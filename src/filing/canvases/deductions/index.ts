import type { CanvasGroup } from '../group';
import { deductions80cce, deductions80d, deductionsOther } from './amounts';
import { deductionsDashboard } from './deductionsDashboard';
import { deductions80g, doneeAddress80g } from './donation';

/** Deductions from the income. */
export const deductions: CanvasGroup = (hosts) => [
  deductionsDashboard,
  deductions80cce,
  deductionsOther(hosts),
  deductions80d,
  deductions80g,
  doneeAddress80g,
];
