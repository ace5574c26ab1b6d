import { useEffect, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { getFilingWorkflowFromMemory, type LoadedWorkflow, onFilingWorkflow } from './loadedWorkflow';

/** Nothing happens where it is there already. */
const ensureWorkflow = (): Promise<void> =>
  // By a file of its own, as the main screen loads it: imported here, it would come with the main screen.
  import('./warmUp').then(({ ensureFilingWorkflow }) => ensureFilingWorkflow()).catch(console.debug);

const isUsable = (loaded: LoadedWorkflow | null) => loaded !== null && !loaded.error;

/**
 * The workflow once it is there. A screen keeps the one that it began with: a newer one is for the next screen. One
 * that could not be loaded stands until another attempt has ended; a failure from before the screen opened is no answer
 * to it.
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
