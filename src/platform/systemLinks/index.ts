import { Linking } from 'react-native';
import { createInbox } from '@/platform/inbox';
import type { SystemLinks } from './types';

/** The last link that arrived while the current window was open. A new window may report the same link again. */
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
