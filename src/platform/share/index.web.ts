import { keepRecord } from '@/platform/recorded';
import { shareOnce } from './shareOnce';
import type { Share } from './types';

/** A browser has no share sheet to rely on: the sandbox keeps what was shared, and the text goes to the clipboard. */
export const share: Share = {
  open: shareOnce(async (content) => {
    keepRecord('share', 'open', { ...content, url: content.url?.slice(0, 200) });
    await navigator.clipboard?.writeText([content.message, content.url].filter(Boolean).join(' ')).catch(console.warn);
    return 'clipboard';
  }),
  isInstalled: async () => false,
  shareTo: async (packageId, content) => keepRecord('share', packageId, content),
};
