import { deviceControl } from '@/platform/control';
import { createInbox } from '@/platform/inbox';
import { keepRecord } from '@/platform/recorded';
import type { Attribution, LinkParameters } from './types';

const links = createInbox<LinkParameters>(() => {
  deviceControl.onCommand('link', ({ url }) => links.deliver({ '+non_branch_link': url }));
});

export const attribution: Attribution = {
  setIdentity: (identity) => keepRecord('attribution', 'identity', identity),
  forgetIdentity: () => keepRecord('attribution', 'identity', null),
  logStandardEvent: (event, details) => keepRecord('attribution', event, details),
  logCustomEvent: (name) => keepRecord('attribution', name, null),
  onLink: links.listen,
};
