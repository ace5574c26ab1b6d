import { EVENT_SKETCH_INIT_FAILURE } from '@/names/events';
import { AUTH_KEY } from '@/names/storageKeys';
import { device } from '@/platform/device';
import { recordView } from '@/services/analytics';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';
import { Context } from '@/workflow/stores';
import { globalConstants } from './blocks/constants';
import { currentVersion, fetchAndStoreFilingWorkflow, isBundled } from './fetchWorkflow';
import { getFilingWorkflowFromMemory, setFilingWorkflowInMemory } from './loadedWorkflow';
import { restoreRefusal } from './refusal';
import { deleteFilingWorkflowFromAppData, getFilingWorkflowFromAppData } from './storedWorkflow';
import { restoreReports } from './unfinishedReports';

/** Puts the constants that all canvases use into the global store. */
function seedGlobalData(): void {
  for (const { name, value } of globalConstants) Context.setGlobalContext(name, value);
  Context.setGlobalContext('undefined', undefined);
  Context.setGlobalContext('platformType', device.os);
}

const recordFailure = (error: unknown) =>
  recordView({ eventName: EVENT_SKETCH_INIT_FAILURE, metadata: { error: String(error) } });

/** Prepares what the screens around the return need. Resolves with the session. */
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
  await Promise.all([restoreRefusal(), restoreReports()]);

  const stored = !isBundled && (await getFilingWorkflowFromAppData());
  if (!stored) return fetchAndStoreFilingWorkflow(sid);
  const { name, version } = stored.sketch;
  const current = await currentVersion(name).catch((error) => {
    // An old workflow is better than none.
    recordFailure(error);
    return undefined;
  });
  // Meanwhile the user may have signed out, or another one signed in.
  if ((await retrieveData(AUTH_KEY)) !== sid) return;
  if (current === undefined || current === version) return setFilingWorkflowInMemory(stored, sid);
  await deleteFilingWorkflowFromAppData();
  await fetchAndStoreFilingWorkflow(sid);
}

let loading: Promise<void> | null = null;

/** Brings the filing workflow into memory, so that a return opens without waiting. */
export function warmUpFilingWorkflow(): Promise<void> {
  const current = loadWorkflow()
    .catch(recordFailure)
    .finally(() => {
      if (loading === current) loading = null;
    });
  loading = current;
  return current;
}

/** Loads the workflow unless it is loaded or loading. The warm-up may have failed, or not have started. */
export async function ensureFilingWorkflow(): Promise<void> {
  const loaded = getFilingWorkflowFromMemory();
  if (!loading && (!loaded || loaded.error)) await warmUpFilingWorkflow();
}
