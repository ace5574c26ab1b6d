import { deviceControl } from '@/platform/control';
import { keepRecord } from '@/platform/recorded';
import { createLinkInbox } from './linkInbox';
import type { Attribution } from './types';

const inbox = createLinkInbox((deliver) => {
  deviceControl.onCommand('link', ({ url }) => deliver({ '+non_branch_link': url }));
});

export const attribution: Attribution = {
  setIdentity: (identity) => keepRecord('attribution', 'identity', identity),
  logStandardEvent: (event, details) => keepRecord('attribution', event, details),
  logCustomEvent: (name) => keepRecord('attribution', name, null),
  onLink: inbox.onLink,
};
