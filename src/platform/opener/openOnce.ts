import { createDoubleTapCheck } from '@/platform/doubleTap';

const ALLOWED = /^(https?|mailto|tel):/i;

const isSecond = createDoubleTapCheck();

/** Opens an address that the app may open; for a double tap just once, else there are two pages to pay the same tax on. */
export async function openOnce(address: string, open: (address: string) => unknown): Promise<void> {
  if (!ALLOWED.test(address.trim()))
    throw new Error(`The app opens no addresses of this kind: ${address.split(':')[0]}`);
  if (!isSecond(address)) await open(address);
}
