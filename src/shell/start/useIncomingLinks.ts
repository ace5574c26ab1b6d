import { useEffect, useRef } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useAppConfig } from '@/app/appConfig';
import { onIncomingLink } from './incomingLinks';

/** Keeps the link that opened the app until a screen acts on it. */
export function useIncomingLinks() {
  const { updateDeepLink } = useAppConfig();
  const update = useRef(updateDeepLink);
  update.current = updateDeepLink;

  useEffect(
    () =>
      onIncomingLink((link) => {
        // `VisitorLinks` reads it from there, above all links that reset a password.
        deepLinkUrl.write(link.path || link.url);
        update.current(link);
      }),
    [],
  );
}
