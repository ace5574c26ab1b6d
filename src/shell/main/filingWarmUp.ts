import { useEffect } from 'react';
import { logError } from '@/services/errors';
import { onForget } from '@/services/remembered';

onForget(async () => (await import('@/filing/resetFiling')).resetFilingOnLogout());

/** Gets the tax return ready to be opened. Loaded apart: the main screen is on view before. */
export function warmUpFiling(): void {
  import('@/filing/warmUp')
    .then(({ warmUpFilingWorkflow }) => warmUpFilingWorkflow())
    .catch((error) => logError(error, { message: 'filing warm-up' }));
}

export function useFilingWarmUp(): void {
  useEffect(() => {
    const timer = setTimeout(warmUpFiling, 0);
    return () => clearTimeout(timer);
  }, []);
}
