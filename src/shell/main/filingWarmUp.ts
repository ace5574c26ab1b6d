import { useEffect } from 'react';
import { afterInteractions } from '@/platform/interactions';
import { logError } from '@/services/errors';

type WarmUp = typeof import('@/filing/warmUp');

/** Loaded on demand, so that it does not delay the main screen. */
function run(step: (warmUp: WarmUp) => Promise<unknown>): void {
  import('@/filing/warmUp').then(step).catch((error) => logError(error, { message: 'filing warm-up' }));
}

/** Loads the tax return, so that it opens without waiting. */
export const warmUpFiling = () => run((warmUp) => warmUp.warmUpFilingWorkflow());

/** By then the user has read the first screens. Loading the pages of the return blocks a phone for a moment. */
const QUIET_AFTER_MS = 30_000;

/**
 * Loads the tax return in the background: at once if the user is about to open it, as in the Tax Center. If it is opened
 * earlier, it is loaded then, and not a second time here.
 */
export function useFilingWarmUp(isWantedSoon: boolean): void {
  useEffect(() => {
    const timer = setTimeout(() => run((warmUp) => warmUp.prepareForFiling()), 0);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    const load = async () => {
      await afterInteractions();
      run((warmUp) => warmUp.ensureFilingWorkflow());
      if (isWantedSoon) import('@/filing/FilingApp').catch(console.debug);
    };
    const timer = setTimeout(load, isWantedSoon ? 0 : QUIET_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isWantedSoon]);
}
