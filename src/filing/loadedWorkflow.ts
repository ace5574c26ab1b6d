import { createEventBus } from '@/services/eventBus';
import type { Workflow } from '@/workflow/types';

/** What a return is drawn from. */
export interface FilingWorkflow {
  createTimeStamp: number;
  /** The filing schema's answer to the introspection query. */
  schema: unknown;
  sketch: Workflow;
}

export interface LoadedWorkflow {
  workflow: FilingWorkflow;
  sid: string;
  /** Why the last fetch failed; the workflow is then empty. */
  error: unknown;
}

let loaded: LoadedWorkflow | null = null;
const changed = createEventBus<void>();

/** Null while the workflow is being loaded, and for whoever has not signed in. */
export const getFilingWorkflowFromMemory = (): LoadedWorkflow | null => loaded;

export function setFilingWorkflowInMemory(
  workflow: FilingWorkflow | null,
  sid: string | null,
  error: unknown = null,
): void {
  loaded = workflow && sid ? { workflow, sid, error } : null;
  changed.notifyChanged();
}

/** Returns what ends the listening. */
export const onFilingWorkflow = changed.onChanged;
