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

/** Stands beside the stack of visitors and opens what a link, or a password that was just reset, asks for. */
export function VisitorLinks() {
  const client = useApolloClient();
  const { deepLink, updateDeepLink } = useAppConfig();
  const url = useGetDeepLinkUrlQuery().data?.deepLinkUrl;
  const waiting = useRef(deepLink);
  waiting.current = deepLink;
  const before = useRef<string>(undefined);

  // Whoever has forgotten the password is still heading for the link that made them come.
  useEffect(() => {
    const link = deepLink?.path || deepLink?.url;
    if (link && isResetLink(link) && before.current) void openAfterSignIn(FUND_PAGE_DEEPLINK, before.current);
    before.current = link && !isResetLink(link) ? link : undefined;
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
      // First of all: the link may carry the token of a password reset, and the cache outlives the app.
      client.writeQuery({ query: GetDeepLinkUrlDocument, data: { deepLinkUrl: '' } });
      const isOpened = openVisitorLink(url, rootNavigation);
      if (isOpened && waiting.current?.url === url) updateDeepLink(null);
    });
  }, [url]);

  return null;
}
