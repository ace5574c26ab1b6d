import { keepRecord } from '@/platform/recorded';
import type { Attribution } from './types';

export const attribution: Attribution = {
  setIdentity: (identity) => keepRecord('attribution', 'identity', identity),
  forgetIdentity: () => keepRecord('attribution', 'identity', null),
  logStandardEvent: (event, details) => keepRecord('attribution', event, details),
  logCustomEvent: (name) => keepRecord('attribution', name, null),
  onLink: () => () => undefined,
};
