import * as Review from 'expo-store-review';
import { Linking } from 'react-native';
import { device } from '@/platform/device';
import type { StoreReview } from './types';

export const storeReview: StoreReview = {
  async requestReview() {
    if (!(await Review.isAvailableAsync())) return false;
    await Review.requestReview();
    return true;
  },
  async openStorePage() {
    await Linking.openURL(Review.storeUrl() ?? `market://details?id=${device.bundleId}`);
  },
};
