import { keepRecord } from '@/platform/recorded';
import type { Engagement } from './types';

const keep = (name: string, data?: unknown) => keepRecord('engagement', name, data);

export const engagement: Engagement = {
  recordEvent: (name, properties) => keep('event', { name, properties }),
  recordScreen: (name) => keep('screen', { name }),
  login: (profile) => keep('login', profile),
  setProfile: (attributes) => keep('profile', attributes),
  setPushToken: () => keep('pushToken'),
  createDefaultChannel: () => keep('channel', { id: 'default' }),
  registerForPush: () => keep('registerForPush'),
};
