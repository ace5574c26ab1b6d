import { keepRecord } from '@/platform/recorded';
import { toast } from '@/platform/toast';
import { shareOnce } from './shareOnce';
import type { Share } from './types';

async function fileAt(address: string): Promise<File> {
  const content = await (await fetch(address)).blob();
  return new File([content], `vontra.${content.type.split('/')[1]}`, { type: content.type });
}

/** Opens the browser's share sheet. If it has none, any text is copied, without its picture. */
export const share: Share = {
  open: shareOnce(async (content) => {
    keepRecord('share', 'open', { ...content, url: content.url?.slice(0, 200) });
    const { title, message, url = '' } = content;
    const isFile = /^(data|blob):/.test(url);
    const text = [message, !isFile && url].filter(Boolean).join(' ');
    if (!navigator.share) {
      if (text) await navigator.clipboard?.writeText(text).then(() => toast.show({ text: 'Copied' }), console.warn);
      return 'clipboard';
    }
    const file = isFile ? { files: [await fileAt(url)] } : {};
    await navigator.share({ title, text, ...(navigator.canShare(file) && file) });
    return undefined;
  }),
  isInstalled: async () => false,
  shareTo: async (packageId, content) => keepRecord('share', packageId, content),
};
