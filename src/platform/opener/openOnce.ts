const KINDS = /^(https?|mailto|tel):/i;

/** The halves of a double tap are closer than this, also on a phone that is slow to open the browser. */
const AT_ONCE_MS = 500;

let last: { address: string; at: number } | undefined;

/** Opens an address that the app may open; for a double tap just once, else there are two pages to pay the same tax on. */
export async function openOnce(address: string, open: (address: string) => unknown): Promise<void> {
  if (!KINDS.test(address.trim())) throw new Error(`The app opens no addresses of this kind: ${address.split(':')[0]}`);
  const at = Date.now();
  const isSecond = last?.address === address && Math.abs(at - last.at) < AT_ONCE_MS;
  last = { address, at };
  if (!isSecond) await open(address);
}
