import { keepRecord } from '@/platform/recorded';
import { openOnce } from './openOnce';
import type { Opener } from './types';

export const opener: Opener = {
  openLink: (address) =>
    openOnce(address, (allowed) => {
      keepRecord('opener', 'link', { address: allowed });
      window.open(allowed, '_blank', 'noopener');
    }),
  openSettings: async () => keepRecord('opener', 'settings', null),
};
