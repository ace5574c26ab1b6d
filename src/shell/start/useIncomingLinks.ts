import { useEffect, useRef } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useAppConfig } from '@/app/appConfig';
import { onIncomingLink } from './incomingLinks';

/** Keeps the link that opened the app until a screen acts on it. */
export function useIncomingLinks() {
  const config = useAppConfig();
  const latest = useRef(config);
  latest.current = config;

  useEffect(
    () =>
      onIncomingLink(({ isForeign, ...link }) => {
        // The stack of visitors reads it there: links that reset a password, above all.
        if (isForeign) deepLinkUrl.write(link.url);
        latest.current.updateDeepLink(link);
        import('../links/routeDeepLink')
          .then(async ({ tellWaiting }) => {
            const isKept = await tellWaiting(link.path || link.url);
            if (!isKept || latest.current.deepLink !== link) return;
            latest.current.updateDeepLink(null);
            deepLinkUrl.write('');
          })
          .catch(console.debug);
      }),
    [],
  );
}
