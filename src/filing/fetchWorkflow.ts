import { Environment } from '@/names/enums';
import { AUTH_KEY } from '@/names/storageKeys';
import { httpFetch } from '@/platform/http';
import { logError } from '@/services/errors';
import { fetchWithSession, type OwnRequest } from '@/services/ownRequest';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';
import type { Workflow } from '@/workflow/types';
import { hostsOf } from './hosts';
import { type FilingWorkflow, setFilingWorkflowInMemory } from './loadedWorkflow';
import { storeFilingWorkflow } from './storedWorkflow';

const LONGEST_ANSWER_MS = 30_000;

async function ask<T>(
  part: 'versions' | 'sketch' | 'schema',
  send: typeof fetchWithSession,
  init?: OwnRequest,
): Promise<T> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), LONGEST_ANSWER_MS);
  try {
    const address = `${settings.TALLIX_BASE_URL}/apiv1/sketchassignment/${part}`;
    const response = await send(address, { ...init, signal: abort.signal });
    if (!response.ok) throw new Error(`The server answered ${response.status} for the filing ${part}`);
    return (await response.json()) as T;
  } finally {
    clearTimeout(timer);
  }
}

/** The server's current version of the workflow; undefined if it does not know the workflow. */
export async function currentVersion(name: string): Promise<string | undefined> {
  const { versions } = await ask<{ versions: { [name: string]: { current: unknown } } }>('versions', httpFetch, {
    method: 'POST',
  });
  const entry = Object.hasOwn(versions, name) ? versions[name] : undefined;
  return entry && String(entry.current);
}

/** Development builds use the canvases in their own bundle, so that a change shows at once. */
export const isBundled = settings.ENV === Environment.Development;

async function bundledWorkflow(): Promise<Workflow> {
  const { workflow } = await import('./workflow');
  return workflow(hostsOf(settings));
}

async function fetchWorkflow(): Promise<FilingWorkflow> {
  const [schema, sketch] = await Promise.all([
    ask<unknown>('schema', fetchWithSession),
    isBundled ? bundledWorkflow() : ask<Workflow>('sketch', fetchWithSession),
  ]);
  if (!schema || !sketch?.canvases?.length) throw new Error('The filing workflow came without its canvases');
  return { createTimeStamp: Date.now(), schema, sketch };
}

const emptyWorkflow = (): FilingWorkflow => ({
  createTimeStamp: Date.now(),
  schema: null,
  sketch: { name: '', version: '', canvases: [] },
});

let latestFetch = 0;

async function load(sid: string): Promise<void> {
  latestFetch += 1;
  const thisFetch = latestFetch;
  let error: unknown = null;
  const workflow = await fetchWorkflow().catch((reason) => {
    error = reason;
    logError(reason, { message: 'filing workflow' });
    return emptyWorkflow();
  });
  // A later fetch has started, or the user has signed out meanwhile.
  if (thisFetch !== latestFetch || (await retrieveData(AUTH_KEY)) !== sid) return;
  setFilingWorkflowInMemory(workflow, sid, error);
  if (!error) await storeFilingWorkflow(workflow);
}

/**
 * Fetches the workflow into memory and stores it on the device. The memory is empty until the fetch has succeeded or
 * failed.
 */
export function fetchAndStoreFilingWorkflow(sid: string): Promise<void> {
  setFilingWorkflowInMemory(null, null);
  return load(sid).catch((reason) => logError(reason, { message: 'filing workflow' }));
}
