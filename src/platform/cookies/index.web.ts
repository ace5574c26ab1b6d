import type { WebCookies } from './types';

/**
 * In the browser build only web pages of the app's own origin can get a cookie, so cookies for other addresses are
 * ignored.
 */
export const cookies: WebCookies = {
  async set(address, name, value) {
    if (new URL(address, window.location.href).origin !== window.location.origin) return;
    // biome-ignore lint/suspicious/noDocumentCookie: the newer cookie store is missing from some browsers
    document.cookie = `${name}=${encodeURIComponent(value)}; path=/; SameSite=Strict`;
  },
  async clear() {
    for (const cookie of document.cookie.split('; ')) {
      // biome-ignore lint/suspicious/noDocumentCookie: the newer cookie store is missing from some browsers
      document.cookie = `${cookie.split('=')[0]}=; path=/; max-age=0`;
    }
  },
};
