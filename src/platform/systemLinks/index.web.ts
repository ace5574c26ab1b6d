import { OPENING_LINK } from '@/names/control';
import { deviceControl } from '@/platform/control';
import { createInbox } from '@/platform/inbox';
import type { SystemLinks } from './types';

const links = createInbox<string>(() => {
  deviceControl.onCommand('link', ({ url }) => links.deliver(url));
});

export const systemLinks: SystemLinks = {
  onLink: links.listen,
  windowOpened() {
    const url = sessionStorage.getItem(OPENING_LINK);
    sessionStorage.removeItem(OPENING_LINK);
    if (url) links.deliver(url);
    return () => undefined;
  },
};
