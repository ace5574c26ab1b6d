import type { WebCookies } from './types';

/** Pages in a frame share the app's own origin here, so a cookie for another address has nowhere to go. */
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
