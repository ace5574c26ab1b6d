import { useGetPendingActionsQuery } from '@/api/documents/account.generated';
import type { PendingActions } from '@/names/schemaEnums';

/** What the user still has to do. Call it once for each screen and pass the result to its parts. */
export function usePendingActions(): { isPending: (action: PendingActions) => boolean } {
  const { data } = useGetPendingActionsQuery({ fetchPolicy: 'cache-and-network' });
  return { isPending: (action) => data?.pendingActions?.includes(action) ?? false };
}
