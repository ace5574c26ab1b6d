import { useApolloClient } from '@apollo/client/react';
import { useCallback } from 'react';
import { useRestart } from '@/api/client';
import { DeleteFcmTokenDocument } from '@/api/documents/account.generated';
import { signOut } from './signOut';

/** Ends the session as the user asked: this device gets no more pushes for them, and the app starts anew. */
export function useSignOut(): () => Promise<void> {
  const client = useApolloClient();
  const restart = useRestart();
  return useCallback(async () => {
    await signOut(client, { before: () => client.mutate({ mutation: DeleteFcmTokenDocument }) });
    await restart();
  }, [client, restart]);
}
