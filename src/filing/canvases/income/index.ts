import type { CanvasGroup } from '../group';
import { employerDetails, employerSearch } from './employer';
import { incomeDashboard } from './incomeDashboard';
import { salaryFields } from './salaryFields';
import { tdsSalary } from './tdsSalary';

/** All income at a glance, and the salaries. */
export const income: CanvasGroup = (hosts) => [
  incomeDashboard(hosts),
  employerDetails,
  employerSearch,
  salaryFields(hosts),
  tdsSalary,
];
