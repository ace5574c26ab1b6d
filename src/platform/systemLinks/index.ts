import { Linking } from 'react-native';
import { createInbox } from '@/platform/inbox';
import type { SystemLinks } from './types';

const links = createInbox<string>(() => {
  Linking.addEventListener('url', ({ url }) => links.deliver(url));
  Linking.getInitialURL()
    .then((url) => url && links.deliver(url))
    .catch(console.warn);
});

export const systemLinks: SystemLinks = { onLink: links.listen };
