import { useEffect } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';

/**
 * Whoever is signed in comes by the first screen of visitors only on the way to a link that opens there. However they
 * turn back from it, also while its screen still loads, they are in the app again.
 */
export function useReturnToApp(): void {
  const navigation = useNavigation();
  useEffect(() => {
    const back = navigation.addListener('willFocus', async () => {
      const isSignedIn = await retrieveData(AUTH_KEY).catch(() => null);
      if (isSignedIn && !deepLinkUrl.read() && navigation.isFocused()) navigation.navigate(RouteNames.APP_ROUTE);
    });
    return back.remove;
  }, [navigation]);
}
