import { useEffect } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useAppConfig } from '@/app/appConfig';
import { activeNavigators } from '@/app/navigation/container';
import { visitorDestination } from '@/auth/visitorLinks';
import { RouteNames } from '@/names/routes';
import { useTappedNotifications } from './useTappedNotifications';

/** Whoever turns back from signing in has the main screen here, too, which follows links itself. */
const hasMain = () =>
  activeNavigators().some(({ routes }) => routes.some(({ name }) => name === RouteNames.MAIN_ROUTE));

/** For the stack of visitors: a tapped notification is a link like any other, and what needs an account is kept. */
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
