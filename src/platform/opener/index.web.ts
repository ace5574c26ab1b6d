import { keepRecord } from '@/platform/recorded';
import { assertOpenable } from './assertOpenable';
import type { Opener } from './types';

export const opener: Opener = {
  async openLink(address) {
    assertOpenable(address);
    keepRecord('opener', 'link', { address });
    window.open(address, '_blank', 'noopener');
  },
  openSettings: async () => keepRecord('opener', 'settings', null),
};
