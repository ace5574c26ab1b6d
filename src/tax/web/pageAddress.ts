import { isWebAddress } from '@/platform/webView/types';

export type QueryParams = Readonly<Record<string, string | number | boolean>>;

/** Tells the site that the visitor comes from this app. */
const SOURCE = { source: 'VONTRA_ITR' };

const isRecord = (value: unknown): value is QueryParams => typeof value === 'object' && value !== null;

/**
 * The address of a page on the site, with `queryParams`; undefined if the site has no such page. The site decodes the
 * values twice, so they are encoded twice.
 */
export function pageAddress(site: string, uri: string | undefined, queryParams?: unknown): string | undefined {
  if (!uri) return undefined;
  // The slash keeps the path from becoming a part of the host's name.
  const home = `${site}/`;
  const whole = isWebAddress(uri) ? uri : home + uri.replace(/^\//, '');
  try {
    const address = new URL(whole);
    // A path with ".." could leave the site's folder, so that a link from outside reaches other services of the same
    // server. A server also decodes the slashes that a URL keeps encoded.
    const decoded = new URL(address.href.replace(/%2f|%5c/gi, '/'));
    if (!isWebAddress(uri) && !decoded.href.startsWith(new URL(home).href)) return undefined;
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

/** Whether an address has this path, on any host and with any query. */
export function isAtPath(address: string, path: string): boolean {
  try {
    return new URL(address).pathname === path;
  } catch {
    return false;
  }
}
