import type { CanvasGroup } from '../group';
import { unifiedDashboard } from './dashboard';
import { itrHistory } from './history';
import { lifeCycleReturnsList, lifeCycleReturnsTracker } from './lifeCycle';
import { itrRefund, itrStatus } from './returnsList';

/** The state of the filed returns. */
export const afterFiling: CanvasGroup = (hosts) => [
  unifiedDashboard(hosts),
  itrHistory,
  lifeCycleReturnsList,
  lifeCycleReturnsTracker(hosts),
  itrRefund,
  itrStatus,
];
