import { gunzipSync, gzipSync, strFromU8, strToU8 } from 'fflate';
import { FILING_WORKFLOW_FILE } from '@/names/storageKeys';
import { files } from '@/platform/files';
import type { FilingWorkflow } from './loadedWorkflow';

export async function storeFilingWorkflow(workflow: FilingWorkflow): Promise<void> {
  // Not compressed (level 0): that would block a phone for a second, to save less than a megabyte.
  await files.documents.write(FILING_WORKFLOW_FILE, gzipSync(strToU8(JSON.stringify(workflow)), { level: 0 }));
}

/** The last fetched workflow; false if there is none that can be used. */
export async function getFilingWorkflowFromAppData(): Promise<FilingWorkflow | false> {
  try {
    const packed = await files.documents.read(FILING_WORKFLOW_FILE);
    if (!packed) return false;
    const stored = JSON.parse(strFromU8(gunzipSync(packed))) as FilingWorkflow;
    return Boolean(stored.sketch && stored.schema) && stored;
  } catch {
    return false;
  }
}

/** Deletes the stored workflow. False if there was none, or if it could not be deleted. */
export async function deleteFilingWorkflowFromAppData(): Promise<boolean> {
  try {
    if (!(await files.documents.read(FILING_WORKFLOW_FILE))) return false;
    await files.documents.remove(FILING_WORKFLOW_FILE);
    return true;
  } catch {
    return false;
  }
}
