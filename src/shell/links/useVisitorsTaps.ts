import { useEffect } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useAppConfig } from '@/app/appConfig';
import { activeNavigators } from '@/app/navigation/container';
import { visitorDestination } from '@/auth/visitorLinks';
import { RouteNames } from '@/names/routes';
import { useTappedNotifications } from './useTappedNotifications';

/** A visitor who has left the sign-in screens has the main screen in this stack, too. It follows links itself. */
const hasMain = () =>
  activeNavigators().some(({ routes }) => routes.some(({ name }) => name === RouteNames.MAIN_ROUTE));

/**
 * For the visitors' stack: follows a tapped notification like any other link, and stores links that need an account.
 */
export function useVisitorsTaps(): void {
  const { deepLink, updateDeepLink } = useAppConfig();
  useTappedNotifications((path) => {
    deepLinkUrl.write(path);
    updateDeepLink({ url: path });
  });
  useEffect(() => {
    const link = deepLink?.path || deepLink?.url;
    if (!link || visitorDestination(link) || hasMain()) return;
    import('./routeDeepLink').then(({ keepForSignIn }) => keepForSignIn(link)).catch(console.debug);
  }, [deepLink]);
}
