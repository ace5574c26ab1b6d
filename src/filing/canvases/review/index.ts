import type { CanvasGroup } from '../group';
import { efilingErrors } from './efilingErrors';
import { postPayment } from './postPayment';
import { taxRegimeCompare } from './taxRegimes';
import { taxSummary } from './taxSummary';

/** The summary of the return, its errors, the choice of the regime, and the filing itself. */
export const review: CanvasGroup = (hosts) => [
  taxSummary(hosts),
  efilingErrors(hosts),
  taxRegimeCompare,
  postPayment(hosts),
];
