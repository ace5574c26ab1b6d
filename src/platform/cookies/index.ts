import CookieManager from '@preeternal/react-native-cookie-manager';
import type { WebCookies } from './types';

export const cookies: WebCookies = {
  async set(address, name, value) {
    const secure = address.startsWith('https:');
    await CookieManager.set(address, { name, value, path: '/', secure }, true);
  },
  async clear() {
    await CookieManager.clearAll(true);
  },
};
