import { useApolloClient } from '@apollo/client/react';
import { useRestart } from '@/api/client';
import { finishSignIn, type SignIn } from './finishSignIn';

/** The end of every sign-in: the user is noted, and the app starts anew as theirs. */
export function useFinishSignIn() {
  const client = useApolloClient();
  const restart = useRestart();
  return async (signIn: SignIn) => {
    await finishSignIn(client, signIn);
    await restart();
  };
}
