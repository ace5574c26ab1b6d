import type { CanvasGroup } from '../group';
import { unifiedDashboard } from './dashboard';
import { itrHistory } from './history';
import { lifeCycleReturnsList, lifeCycleReturnsTracker } from './lifeCycle';
import { itrRefund, itrStatus } from './returnsList';

/** What has become of the returns that were filed. */
export const afterFiling: CanvasGroup = (hosts) => [
  unifiedDashboard(hosts),
  itrHistory,
  lifeCycleReturnsList,
  lifeCycleReturnsTracker(hosts),
  itrRefund,
  itrStatus,
];
