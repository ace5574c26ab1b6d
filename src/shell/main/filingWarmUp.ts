import { useEffect } from 'react';
import { afterInteractions } from '@/platform/interactions';
import { logError } from '@/services/errors';
import { onSignOut } from '@/services/storedValue';

onSignOut(async () => (await import('@/filing/resetFiling')).resetFilingOnLogout());

type WarmUp = typeof import('@/filing/warmUp');

/** Loaded apart: the main screen is on view before. */
function run(step: (warmUp: WarmUp) => Promise<unknown>): void {
  import('@/filing/warmUp').then(step).catch((error) => logError(error, { message: 'filing warm-up' }));
}

/** Gets the tax return ready to be opened. */
export const warmUpFiling = () => run((warmUp) => warmUp.warmUpFilingWorkflow());

/** By then the first screens have been read. A phone stands still while it reads the pages of the return. */
const QUIET_AFTER_MS = 30_000;

/** Whoever opens a return earlier loads it at that moment, and it is not loaded again. */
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
