import { useApolloClient } from '@apollo/client/react';
import { useRestart } from '@/api/client';
import { useNavigation } from '@/app/navigation/useNavigation';
import { toast } from '@/platform/toast';
import { finishSignIn, type SignIn } from './finishSignIn';

/**
 * The end of every sign-in: the user is noted, and the app starts anew as theirs. Whoever has opened something else
 * meanwhile keeps it until they come back.
 */
export function useFinishSignIn() {
  const client = useApolloClient();
  const restart = useRestart();
  const navigation = useNavigation();
  return async (signIn: SignIn) => {
    navigation.whileAway(() => toast.show({ text: `Go back to go on as ${signIn.email}.`, duration: 8000 }));
    await new Promise<void>((isBack) => navigation.whenSeen(isBack));
    await finishSignIn(client, signIn);
    await restart();
  };
}
