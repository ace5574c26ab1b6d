import { keepRecord } from '@/platform/recorded';
import { shareOnce } from './shareOnce';
import type { Share } from './types';

/**
 * Browsers have no reliable share sheet: the sandbox records what was shared, and the text is copied to the clipboard.
 */
export const share: Share = {
  open: shareOnce(async (content) => {
    keepRecord('share', 'open', { ...content, url: content.url?.slice(0, 200) });
    await navigator.clipboard?.writeText([content.message, content.url].filter(Boolean).join(' ')).catch(console.warn);
    return 'clipboard';
  }),
  isInstalled: async () => false,
  shareTo: async (packageId, content) => keepRecord('share', packageId, content),
};
