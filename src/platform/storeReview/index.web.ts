import { keepRecord } from '@/platform/recorded';
import type { StoreReview } from './types';

export const storeReview: StoreReview = {
  async requestReview() {
    keepRecord('store', 'review', null);
    return true;
  },
  openStorePage: async () => keepRecord('store', 'page', null),
};
