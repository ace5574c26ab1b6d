import { Context } from '@/workflow/stores';
import { setFilingWorkflowInMemory } from './loadedWorkflow';
import { deleteFilingWorkflowFromAppData } from './storedWorkflow';

/** On sign-out: removes the user's return, session and canvases. */
export async function resetFilingOnLogout(): Promise<void> {
  setFilingWorkflowInMemory(null, null);
  Context.clearAll();
  await deleteFilingWorkflowFromAppData();
}
