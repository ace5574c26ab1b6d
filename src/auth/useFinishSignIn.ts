import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { useRestart } from '@/api/client';
import { useAppConfig } from '@/app/appConfig';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useIsOpen } from '@/app/useIsOpen';
import { TAPPED_DEEPLINK, WAITING_DEEPLINK } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { storeMultiData } from '@/services/storage';
import { finishSignIn, type SignIn } from './finishSignIn';
import { isResetLink } from './visitorLinks';

/**
 * The end of every sign-in: the user is noted, and the app starts anew as theirs. Whoever has opened something else
 * meanwhile keeps it until they come back.
 */
export function useFinishSignIn() {
  const client = useApolloClient();
  const restart = useRestart();
  const navigation = useNavigation();
  const isOpen = useIsOpen();
  const { deepLink } = useAppConfig();
  const waiting = useRef(deepLink);
  waiting.current = deepLink;
  return async (signIn: SignIn) => {
    // Whoever has closed the page has taken it back.
    if (!isOpen.current) return;
    navigation.ifAway(() => toast.show({ text: `Go back to go on as ${signIn.email}.`, duration: 8000 }));
    await new Promise<void>((isBack) => navigation.whenFocused(isBack));
    if (!(await finishSignIn(client, signIn, () => isOpen.current))) return;
    // The link that made somebody come would go down with the visitor's app.
    const link = waiting.current?.path || waiting.current?.url;
    if (link && !isResetLink(link)) {
      await storeMultiData([
        [WAITING_DEEPLINK, link],
        [TAPPED_DEEPLINK, ''],
      ]);
    }
    // That one has to sign in, say, or that a link waits for it.
    toast.dismissAll();
    await restart();
  };
}
