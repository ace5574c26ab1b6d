import { useEffect } from 'react';
import { afterInteractions } from '@/platform/interactions';
import { logError } from '@/services/errors';
import { onSignOut } from '@/services/storedValue';

onSignOut(async () => (await import('@/filing/resetFiling')).resetFilingOnLogout());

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
 * Loads the tax return in the background. If the user opens it earlier, it is loaded then, and not a second time here.
 */
export function useFilingWarmUp(): void {
  useEffect(() => {
    const soon = setTimeout(() => run((warmUp) => warmUp.prepareForFiling()), 0);
    const later = setTimeout(async () => {
      await afterInteractions();
      run((warmUp) => warmUp.ensureFilingWorkflow());
    }, QUIET_AFTER_MS);
    return () => {
      clearTimeout(soon);
      clearTimeout(later);
    };
  }, []);
}
