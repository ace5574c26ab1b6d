import { useEffect, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { getFilingWorkflowFromMemory, type LoadedWorkflow, onFilingWorkflow } from './loadedWorkflow';

/** Nothing happens where it is there already. */
function need(): void {
  // By a file of its own, as the main screen loads it: imported here, it would come with the main screen.
  import('./warmUp').then(({ needFilingWorkflow }) => needFilingWorkflow()).catch(console.debug);
}

/**
 * The workflow once it is there. A screen keeps the one that it began with: a newer one is for the next screen. One
 * that could not be loaded makes room for the next attempt.
 */
export function useFilingWorkflow(): LoadedWorkflow | null {
  const [loaded, setLoaded] = useState(getFilingWorkflowFromMemory);
  useEffect(() => {
    if (loaded && !loaded.error) return undefined;
    const take = () => setLoaded(getFilingWorkflowFromMemory());
    take();
    return onFilingWorkflow(take);
  }, [loaded]);
  useEffect(need, []);
  useOnReturn(need);
  return loaded;
}
