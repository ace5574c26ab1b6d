import { Context } from '@/workflow/stores';
import { setFilingWorkflowInMemory } from './loadedWorkflow';
import { deleteFilingWorkflowFromAppData } from './storedWorkflow';

/** Signing out: no return, session or canvas of the user stays. */
export async function resetFilingOnLogout(): Promise<void> {
  setFilingWorkflowInMemory(null, null);
  Context.clearAll();
  await deleteFilingWorkflowFromAppData();
}
