import { useEffect, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { getFilingWorkflowFromMemory, type LoadedWorkflow, onFilingWorkflow } from './loadedWorkflow';

/** Does nothing if the workflow is already there. */
const ensureWorkflow = (): Promise<void> =>
  // Imported dynamically, as on the main screen: a static import would put it into the main screen's bundle.
  import('./warmUp').then(({ ensureFilingWorkflow }) => ensureFilingWorkflow()).catch(console.debug);

const isUsable = (loaded: LoadedWorkflow | null) => loaded !== null && !loaded.error;

/**
 * The workflow; null while it is loading. A screen keeps the workflow that it started with, and a newer one is for the
 * next screen. After a failed load the error stays until another attempt has ended. A failure from before the screen
 * opened is ignored.
 */
export function useFilingWorkflow(): LoadedWorkflow | null {
  const [loaded, setLoaded] = useState(() => {
    const inMemory = getFilingWorkflowFromMemory();
    return isUsable(inMemory) ? inMemory : null;
  });
  useEffect(() => {
    const update = () =>
      setLoaded((current) => (isUsable(current) ? current : (getFilingWorkflowFromMemory() ?? current)));
    const stop = onFilingWorkflow(update);
    void ensureWorkflow().then(update);
    return stop;
  }, []);
  useOnReturn(ensureWorkflow);
  usePollWhile(!isUsable(loaded));
  return loaded;
}
