import { useEffect, useState } from 'react';
import { getFilingWorkflowFromMemory, type LoadedWorkflow, onFilingWorkflow } from './filingWorkflow';

/** The workflow once it is there. A screen keeps the one that it began with: a newer one is for the next screen. */
export function useFilingWorkflow(): LoadedWorkflow | null {
  const [loaded, setLoaded] = useState(getFilingWorkflowFromMemory);
  useEffect(() => {
    if (loaded) return undefined;
    const take = () => setLoaded(getFilingWorkflowFromMemory());
    take();
    return onFilingWorkflow(take);
  }, [loaded]);
  return loaded;
}
