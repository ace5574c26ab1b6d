import { Linking } from 'react-native';
import { createInbox } from '@/platform/inbox';
import type { SystemLinks } from './types';

/** The last link that came to the window on view; a new window may have been given it as well. */
let lastUrl: string | undefined;

const links = createInbox<string>(() => {
  Linking.addEventListener('url', ({ url }) => {
    lastUrl = url;
    links.deliver(url);
  });
});

export const systemLinks: SystemLinks = {
  onLink: links.listen,
  windowOpened() {
    Linking.getInitialURL()
      .then((url) => url && url !== lastUrl && links.deliver(url))
      .catch(console.warn);
    return () => {
      lastUrl = undefined;
    };
  },
};
