import { isWebAddress } from '@/platform/webView/types';

export type QueryParams = Readonly<Record<string, string | number | boolean>>;

/** Tells the maker's site where its visitor comes from. */
const SOURCE = { source: 'VONTRA_ITR' };

const isRecord = (value: unknown): value is QueryParams => typeof value === 'object' && value !== null;

/**
 * The page on the maker's site, with what the opener wants it to know; nothing when there is no such page. The site
 * decodes each value once more than a browser does, so they are encoded twice.
 */
export function pageAddress(site: string, uri: string | undefined, queryParams?: unknown): string | undefined {
  if (!uri) return undefined;
  // A slash keeps a page's name from running on into the name of the host.
  const home = `${site}/`;
  const whole = isWebAddress(uri) ? uri : home + uri.replace(/^\//, '');
  try {
    const address = new URL(whole);
    // A path may climb: a link from outside would reach what else the server does for its user.
    if (!isWebAddress(uri) && !address.href.startsWith(new URL(home).href)) return undefined;
    const given = isRecord(queryParams) ? queryParams : {};
    const query = { ...SOURCE, ...given };
    for (const [name, value] of Object.entries(query)) {
      address.searchParams.append(name, Object.hasOwn(given, name) ? encodeURIComponent(value) : String(value));
    }
    return address.href;
  } catch {
    return undefined;
  }
}

/** Whether a page asks for an address that hands back to the app: its path counts, and nothing else. */
export function isAtPath(address: string, path: string): boolean {
  try {
    return new URL(address).pathname === path;
  } catch {
    return false;
  }
}
