import { keepRecord } from '@/platform/recorded';
import type { HomeShortcuts } from './types';

export const homeShortcuts: HomeShortcuts = {
  set: async (shortcuts) => keepRecord('homeShortcuts', 'set', shortcuts),
  onChosen: () => () => undefined,
};
