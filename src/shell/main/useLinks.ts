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

/** Links that a visitor was heading for when signing in came between; each serves once. */
const WAITING_LINKS: readonly (readonly [key: string, address: (stored: string) => Address | Promise<Address>])[] = [
  [WAITING_DEEPLINK, (stored) => stored],
  [ENDED_DEEPLINK, endedLink],
  [TAPPED_DEEPLINK, (stored) => stored],
  [FUND_PAGE_DEEPLINK, (stored) => stored],
  [TAX_RETURN_DEEPLINK, () => `${settings.BRANCH_LINK}/taxcenter`],
  // Older versions only said "true".
  [BUDGET_PAGE_DEEPLINK, (year) => `${settings.BRANCH_LINK}/budget-${year === 'true' ? 2023 : year}`],
];

/** What follows links knows every place in the app, and comes once the main screen stands. */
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

/**
 * Follows links from outside, from tapped pushes and from cards for as long as the main screen stands. They wait until
 * `mayFollow`.
 */
export function useLinks(mayFollow: boolean, host: LinkHost): void {
  const config = useAppConfig();
  // There, what needs no account is opened without this screen.
  const isAmongVisitors = useNavigation().stackKey === RouteNames.AUTH_ROUTE;
  const latest = useRef({ host, config, mayFollow });
  latest.current = { host, config, mayFollow };
  /** Of a tapped notification, until it is followed. */
  const tapped = useRef<string>(undefined);

  useEffect(() => {
    for (const [key, address] of WAITING_LINKS) {
      retrieveData(key)
        .then(async (stored) => {
          // A visitor may yet sign in.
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
    if (isAmongVisitors && visitorDestination(url)) return;
    // Whoever goes on to sign in would meet it there once more.
    deepLinkUrl.write('');
    const noteFollowed = noteTapped(url);
    routeDeepLink(url, latest.current.host).then(async (isHandled) => {
      noteFollowed();
      const isSettled = isHandled || (await keepForSignIn(url));
      // A link that came meanwhile is not this one's to drop.
      if (isSettled && latest.current.config.deepLink === deepLink) updateDeepLink(null);
    });
  }, [config, mayFollow]);

  useTappedNotifications((path) => {
    const { host, config, mayFollow } = latest.current;
    // A second one in the same moment takes the place of the first, which then lies below it.
    if (tapped.current && mayFollow) void routeDeepLink(tapped.current, host);
    tapped.current = path;
    config.updateDeepLink({ url: path });
  }, !isAmongVisitors);

  useEffect(() => {
    const timer = setTimeout(() => loadRouting().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, []);
}
