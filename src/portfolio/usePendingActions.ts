import { useGetPendingActionsQuery } from '@/api/documents/account.generated';
import type { PendingActions } from '@/names/schemaEnums';

/** What the user still has to do, always by the newest answer. One for each screen: its parts are told. */
export function usePendingActions(): { isPending: (action: PendingActions) => boolean } {
  const { data } = useGetPendingActionsQuery({ fetchPolicy: 'cache-and-network' });
  return { isPending: (action) => data?.pendingActions?.includes(action) ?? false };
}
