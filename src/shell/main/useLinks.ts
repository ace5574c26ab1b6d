import { useEffect, useRef } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useAppConfig } from '@/app/appConfig';
import { useNavigation } from '@/app/navigation/useNavigation';
import { visitorDestination } from '@/auth/visitorLinks';
import { RouteNames } from '@/names/routes';
import {
  AUTH_KEY,
  BUDGET_PAGE_DEEPLINK,
  ENDED_DEEPLINK,
  FUND_PAGE_DEEPLINK,
  TAPPED_DEEPLINK,
  TAX_RETURN_DEEPLINK,
  WAITING_DEEPLINK,
} from '@/names/storageKeys';
import { isAfterSignInRecent } from '@/services/afterSignIn';
import { LocalDeepLinksEvent } from '@/services/localDeepLinks';
import { settings } from '@/services/settings';
import { retrieveData, storeData } from '@/services/storage';
import { endedLink, noteTapped } from '../links/endedLink';
import type { LinkHost } from '../links/openDestination';
import { useTappedNotifications } from '../links/useTappedNotifications';

type Address = string | undefined;

/** Stored links that open after sign-in, once each, with a function that makes an address of the stored text. */
const WAITING_LINKS: readonly (readonly [key: string, address: (stored: string) => Address | Promise<Address>])[] = [
  [WAITING_DEEPLINK, (stored) => stored],
  [ENDED_DEEPLINK, endedLink],
  [TAPPED_DEEPLINK, (stored) => stored],
  [FUND_PAGE_DEEPLINK, (stored) => stored],
  [TAX_RETURN_DEEPLINK, () => `${settings.BRANCH_LINK}/taxcenter`],
  // Older versions of the app stored "true" instead of the year.
  [BUDGET_PAGE_DEEPLINK, (year) => `${settings.BRANCH_LINK}/budget-${year === 'true' ? 2023 : year}`],
];

/** The code that follows links imports much of the app, so it is loaded after the main screen was rendered. */
const loadRouting = () => import('../links/routeDeepLink');

async function routeDeepLink(url: string, host: LinkHost): Promise<boolean> {
  try {
    return await (await loadRouting()).routeDeepLink(url, host);
  } catch (error) {
    console.warn(error);
    return false;
  }
}

const keepForSignIn = (url: string): Promise<boolean> =>
  loadRouting()
    .then((routing) => routing.keepForSignIn(url))
    .catch((error) => {
      console.warn(error);
      return false;
    });

/** Follows links from outside the app, from tapped notifications and from cards, once `mayFollow` is true. */
export function useLinks(mayFollow: boolean, host: LinkHost): void {
  const config = useAppConfig();
  // In that stack, `VisitorLinks` opens the links that need no account.
  const isInVisitorStack = useNavigation().stackKey === RouteNames.AUTH_ROUTE;
  const latest = useRef({ host, config, mayFollow });
  latest.current = { host, config, mayFollow };
  /** The path of a tapped notification, until it is followed. */
  const tapped = useRef<string>(undefined);

  useEffect(() => {
    for (const [key, address] of WAITING_LINKS) {
      retrieveData(key)
        .then(async (stored) => {
          // A visitor may still sign in, so the link is kept.
          if (!stored || !(await retrieveData(AUTH_KEY))) return;
          await storeData(key, '');
          if (key !== WAITING_DEEPLINK && !(await isAfterSignInRecent())) return;
          const url = await address(stored);
          if (url) latest.current.config.updateDeepLink({ url });
        })
        .catch(console.warn);
    }
    return LocalDeepLinksEvent.onChanged(({ deepLink }) => {
      routeDeepLink(deepLink, latest.current.host);
    });
  }, []);

  useEffect(() => {
    const { deepLink, updateDeepLink } = config;
    if (!mayFollow || !deepLink?.url) return;
    const url = deepLink.path || deepLink.url;
    tapped.current = undefined;
    if (isInVisitorStack && visitorDestination(url)) return;
    // Otherwise the sign-in screens would open the same link again.
    deepLinkUrl.write('');
    const noteFollowed = noteTapped(url);
    routeDeepLink(url, latest.current.host).then(async (isHandled) => {
      noteFollowed();
      const isSettled = isHandled || (await keepForSignIn(url));
      // Another link may have arrived meanwhile. It must not be dropped.
      if (isSettled && latest.current.config.deepLink === deepLink) updateDeepLink(null);
    });
  }, [config, mayFollow]);

  useTappedNotifications((path) => {
    const { host, config, mayFollow } = latest.current;
    // A second notification was tapped before the first one was followed. Both open, the second above the first.
    if (tapped.current && mayFollow) void routeDeepLink(tapped.current, host);
    tapped.current = path;
    config.updateDeepLink({ url: path });
  }, !isInVisitorStack);

  useEffect(() => {
    const timer = setTimeout(() => loadRouting().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, []);
}
