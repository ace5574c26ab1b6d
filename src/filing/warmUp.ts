import { EVENT_SKETCH_INIT_FAILURE } from '@/names/events';
import { AUTH_KEY } from '@/names/storageKeys';
import { device } from '@/platform/device';
import { recordView } from '@/services/analytics';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';
import { Context } from '@/workflow/stores';
import { globalConstants } from './blocks/constants';
import { currentVersion, fetchAndStoreFilingWorkflow, isCarried } from './fetchWorkflow';
import { getFilingWorkflowFromMemory, setFilingWorkflowInMemory } from './loadedWorkflow';
import { recallRefusal } from './refusal';
import { deleteFilingWorkflowFromAppData, getFilingWorkflowFromAppData } from './storedWorkflow';
import { recallReports } from './unfinishedReports';

/** What the conditions of all canvases compare with. */
function seedGlobalData(): void {
  for (const { name, value } of globalConstants) Context.setGlobalContext(name, value);
  Context.setGlobalContext('undefined', undefined);
  Context.setGlobalContext('platformType', device.os);
}

const recordFailure = (error: unknown) =>
  recordView({ eventName: EVENT_SKETCH_INIT_FAILURE, metadata: { error: String(error) } });

/** What the pages around a return ask for; answers with the session. */
export async function prepareForFiling(): Promise<string | null> {
  seedGlobalData();
  const sid = await retrieveData(AUTH_KEY);
  FunnelMetrics.init('Vontra', settings.TALLIX_BASE_URL, sid);
  return sid;
}

async function loadWorkflow(): Promise<void> {
  setFilingWorkflowInMemory(null, null);
  const sid = await prepareForFiling();
  if (!sid) return;
  await Promise.all([recallRefusal(), recallReports()]);

  const stored = !isCarried && (await getFilingWorkflowFromAppData());
  if (!stored) return fetchAndStoreFilingWorkflow(sid);
  const { name, version } = stored.sketch;
  const current = await currentVersion(name).catch((error) => {
    // Better last week's canvases than none.
    recordFailure(error);
    return undefined;
  });
  // The user may have left, or another one come, while the server was asked.
  if ((await retrieveData(AUTH_KEY)) !== sid) return;
  if (current === undefined || current === version) return setFilingWorkflowInMemory(stored, sid);
  await deleteFilingWorkflowFromAppData();
  await fetchAndStoreFilingWorkflow(sid);
}

let underWay: Promise<void> | null = null;

/** Brings the filing workflow into memory, so that a return opens without waiting. */
export function warmUpFilingWorkflow(): Promise<void> {
  const own = loadWorkflow()
    .catch(recordFailure)
    .finally(() => {
      if (underWay === own) underWay = null;
    });
  underWay = own;
  return own;
}

/** Loads the workflow unless it is there or on its way: a warm-up may have failed, or not have begun. */
export async function needFilingWorkflow(): Promise<void> {
  const held = getFilingWorkflowFromMemory();
  if (!underWay && (!held || held.error)) await warmUpFilingWorkflow();
}
