import { createEventBus } from '@/services/eventBus';
import { whenSessionEnds } from '@/services/sessionSpan';
import type { Workflow } from '@/workflow/types';

/** The canvases of the tax return and the schema of its data. */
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

/** Null while the workflow is loading, and without a session. */
export const getFilingWorkflowFromMemory = (): LoadedWorkflow | null => loaded;

export function setFilingWorkflowInMemory(
  workflow: FilingWorkflow | null,
  sid: string | null,
  error: unknown = null,
): void {
  loaded = workflow && sid ? { workflow, sid, error } : null;
  changed.notifyChanged();
}
whenSessionEnds(() => setFilingWorkflowInMemory(null, null));

/** Subscribes to changes. Returns the function that unsubscribes. */
export const onFilingWorkflow = changed.onChanged;
