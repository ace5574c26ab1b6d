import { createDoubleTapCheck } from '@/platform/doubleTap';

const ALLOWED = /^(https?|mailto|tel):/i;

const isSecond = createDoubleTapCheck();

/**
 * Opens an address of an allowed kind. A double tap opens it once: the user might otherwise pay the same tax on two
 * pages.
 */
export async function openOnce(address: string, open: (address: string) => unknown): Promise<void> {
  if (!ALLOWED.test(address.trim()))
    throw new Error(`The app opens no addresses of this kind: ${address.split(':')[0]}`);
  if (!isSecond(address)) await open(address);
}
