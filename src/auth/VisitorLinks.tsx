import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef } from 'react';
import { GetDeepLinkUrlDocument, useGetDeepLinkUrlQuery } from '@/api/documents/localState.generated';
import { useAppConfig } from '@/app/appConfig';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { afterTransition } from '@/app/navigation/transitions';
import { signInRoute } from '@/app/session/signInRoute';
import { FUND_PAGE_DEEPLINK } from '@/names/storageKeys';
import { openAfterSignIn } from '@/services/afterSignIn';
import { takeSignInNext } from './signInNext';
import { isResetLink, openVisitorLink } from './visitorLinks';

/** Opens links in the visitors' stack, and the sign-in screen after a password was reset. */
export function VisitorLinks() {
  const client = useApolloClient();
  const { deepLink, updateDeepLink } = useAppConfig();
  const url = useGetDeepLinkUrlQuery().data?.deepLinkUrl;
  const link = deepLink?.path || deepLink?.url;
  const latestLink = useRef(link);
  latestLink.current = link;
  const previousLink = useRef<string>(undefined);

  // A user who came by a link and then resets a forgotten password gets that first link after sign-in.
  useEffect(() => {
    if (link && isResetLink(link) && previousLink.current)
      void openAfterSignIn(FUND_PAGE_DEEPLINK, previousLink.current);
    previousLink.current = link && !isResetLink(link) ? link : undefined;
  }, [deepLink]);

  useEffect(
    () =>
      afterTransition(() => {
        if (takeSignInNext()) rootNavigation.navigate(signInRoute());
      }),
    [],
  );

  useEffect(() => {
    if (!url) return undefined;
    return afterTransition(() => {
      // Deleted first: the link may contain the token of a password reset, and the cache is stored on the device.
      client.writeQuery({ query: GetDeepLinkUrlDocument, data: { deepLinkUrl: '' } });
      const isOpened = openVisitorLink(url, rootNavigation);
      if (isOpened && latestLink.current === url) updateDeepLink(null);
    });
  }, [url]);

  return null;
}
