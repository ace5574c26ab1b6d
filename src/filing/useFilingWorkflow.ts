import { useEffect, useState } from 'react';
import { getFilingWorkflowFromMemory, type LoadedWorkflow, onFilingWorkflow } from './filingWorkflow';
import { needFilingWorkflow } from './warmUp';

/**
 * The workflow once it is there. A screen keeps the one that it began with: a newer one is for the next screen. One that
 * could not be loaded makes room for the next attempt.
 */
export function useFilingWorkflow(): LoadedWorkflow | null {
  const [loaded, setLoaded] = useState(getFilingWorkflowFromMemory);
  useEffect(() => {
    if (loaded && !loaded.error) return undefined;
    const take = () => setLoaded(getFilingWorkflowFromMemory());
    take();
    return onFilingWorkflow(take);
  }, [loaded]);
  useEffect(() => void needFilingWorkflow(), []);
  return loaded;
}
