import { useApolloClient } from '@apollo/client/react';
import { useCallback } from 'react';
import { useRestart } from '@/api/client';
import { signOut } from './signOut';

/** Signs the user out and restarts the app. */
export function useSignOut(): () => Promise<void> {
  const client = useApolloClient();
  const restart = useRestart();
  return useCallback(() => restart(() => signOut(client)), [client, restart]);
}
