import { credentialsFor } from '@/filing/intermediary/credentials';
import { formatFilings, type LifeCycleConfig, type LifeCycleFiling } from '@/filing/intermediary/lifeCycle';
import { names } from '@/filing/names';
import { EVENT_API_RESPONSE } from '@/names/events';
import { EventType } from '@/names/tracking';
import { pause } from '@/services/sessionSpan';
import { returnChanged } from '@/workflow/changes';
import { onClear } from '@/workflow/stores';
import type { KestrilInstance } from '@/workflow/types';
import type { Call } from './call';
import { filingModule } from './eriSteps';
import { trackEvent } from './tracking';

const LATER =
  'We have raised the request with the IT Department for your latest filing status. It is taking longer than usual! Please try again after sometime.';

function track(runtime: KestrilInstance, fields: object, metabaseData?: Record<string, unknown>): void {
  const extraInfo = { label: 'Eri life cycle', ...fields };
  const eventInfo = { eventName: EVENT_API_RESPONSE, extraInfo, metabaseData };
  trackEvent(runtime, { eventInfo, eventType: EventType.View });
}

/** Throws errors whose messages may go to analytics. The tax office's own messages may not. */
async function fetchFilings(runtime: KestrilInstance, config: LifeCycleConfig): Promise<LifeCycleFiling[]> {
  const credentials = await credentialsFor(runtime);
  const {
    status,
    errors,
    itrsFiled = [],
  } = await filingModule()
    .lifeCycleStatus(credentials)
    .catch(() => {
      throw new Error('No answer');
    });
  if (!status) throw new Error(errors[0]?.type ?? 'We could not process you request. Please after some time.');
  if (!itrsFiled.length) throw new Error('No ITRs filed for the current year.');
  try {
    return formatFilings(itrsFiled, config);
  } catch {
    track(runtime, { case: 'Parsing ERI Response' });
    throw new Error('We could not process your request. Please after some time.');
  }
}

/** The steps of a filing with their statuses, without its acknowledgement number. */
export const progressOf = ({ mileStones }: Pick<LifeCycleFiling, 'mileStones'>) =>
  mileStones.map(({ step, status }) => ({ step, status }));

/** The last answer. The tax office is slow, and the user should not wait again on the way back to the list. */
let latest: LifeCycleFiling[] = [];
onClear(() => {
  latest = [];
});

function showFilings(runtime: KestrilInstance, filings: LifeCycleFiling[]): void {
  latest = filings;
  runtime.setToCanvasStore(`${names.eriLifeCycleResponse}.itrs`, filings);
  runtime.setToCanvasStore(`${names.eriLifeCycleResponse}.hasSingleFiling`, filings.length === 1);
  runtime.setToCanvasStore(names.eriLifeCycleStatus, 'FETCH_SUCCESS');
}

const ASK_AGAIN_MS = 30_000;

/** Asks again while the user stays on the page that shows the failure. */
async function retryWhileFailed(call: Call, config: LifeCycleConfig): Promise<void> {
  const { runtime } = call;
  while (runtime.isCurrent && runtime.getFromCanvasStore(names.eriLifeCycleStatus) === 'FETCH_ERROR') {
    await pause(ASK_AGAIN_MS);
    if (runtime.isOnView) await lifeCycle.LifeCycleTrackAgain(call, config);
  }
}

export const lifeCycle = {
  /** Shows the progress of the returns of this year. */
  async LifeCycleTrackDetails(call: Call, config: LifeCycleConfig) {
    const { runtime } = call;
    // Not for a single return: that opens by itself and must be up to date.
    if (latest.length > 1) {
      showFilings(runtime, latest);
      runtime.rePaintCanvas();
      return lifeCycle.LifeCycleTrackAgain(call, config);
    }
    const { eriLifeCycleStatus: statusKey, eriLifeCycleResponse: response } = names;
    runtime.setToCanvasStore(statusKey, 'FETCH_IN_PROGRESS');
    track(runtime, { status: 'in-progress' });
    runtime.rePaintCanvas();
    try {
      const filings = await fetchFilings(runtime, config);
      showFilings(runtime, filings);
      const [first] = filings;
      track(runtime, { success: true }, { trackData: first && filings.length === 1 ? progressOf(first) : [] });
    } catch (error) {
      runtime.setToCanvasStore(`${response}.error`, LATER);
      runtime.setToCanvasStore(statusKey, 'FETCH_ERROR');
      track(runtime, { success: false }, { error: (error as Error).message });
      void retryWhileFailed(call, config);
    }
    runtime.rePaintCanvas();
  },

  /** Asks again in the background. The known progress stays visible until the tax office has answered. */
  async LifeCycleTrackAgain({ runtime }: Call, config: LifeCycleConfig) {
    if (runtime.getFromCanvasStore(names.eriLifeCycleStatus) === 'FETCH_IN_PROGRESS') return;
    const filings = await fetchFilings(runtime, config).catch(() => null);
    if (!filings || !runtime.isCurrent) return;
    const hasChanged = JSON.stringify(filings) !== JSON.stringify(latest);
    showFilings(runtime, filings);
    const chosen = names.eriLifeCycleTrackDetails;
    const ackNumber = runtime.getFromPassStore(`${chosen}.otherInfo.ackNumber`);
    const followed = filings.find((filing) => filing.ackNumber === ackNumber);
    if (followed) {
      // Both the passed data and the copy that the canvas made of them when it was drawn.
      runtime.setToPassStore(`${chosen}.mileStones`, followed.mileStones);
      runtime.setToCanvasStore(`${chosen}.mileStones`, followed.mileStones);
    }
    runtime.paintBelowSheets();
    // The user may have opened a return from the list meanwhile. That page still shows the old progress.
    if (hasChanged && !runtime.isOnView) returnChanged.notifyChanged();
  },
};
