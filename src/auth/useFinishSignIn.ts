import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { useRestart } from '@/api/client';
import { useAppConfig } from '@/app/appConfig';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useIsMounted } from '@/app/useIsMounted';
import { TAPPED_DEEPLINK, WAITING_DEEPLINK } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { storeMultiData } from '@/services/storage';
import { finishSignIn, type SignIn } from './finishSignIn';
import { isResetLink } from './visitorLinks';

/** Stores the signed-in user and restarts the app, but waits until the user is back if they have left the screen. */
export function useFinishSignIn() {
  const client = useApolloClient();
  const restart = useRestart();
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  const { deepLink } = useAppConfig();
  const latestLink = useRef(deepLink);
  latestLink.current = deepLink;
  return async (signIn: SignIn) => {
    // Closing the screen cancels the sign-in.
    if (!isMounted.current) return;
    navigation.ifAway(() => toast.show({ text: `Go back to go on as ${signIn.email}.`, duration: 8000 }));
    await new Promise<void>((isBack) => navigation.whenFocused(isBack));
    if (!(await finishSignIn(client, signIn, () => isMounted.current))) return;
    // The restart would lose the link that the user came by.
    const link = latestLink.current?.path || latestLink.current?.url;
    if (link && !isResetLink(link)) {
      await storeMultiData([
        [WAITING_DEEPLINK, link],
        [TAPPED_DEEPLINK, ''],
      ]);
    }
    // A toast may still say that the user has to sign in, or that a link opens after that.
    toast.dismissAll();
    await restart();
  };
}
