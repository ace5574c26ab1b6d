import { AUTH_KEY } from '@/names/storageKeys';
import { files } from '@/platform/files';
import type { Download } from '@/platform/files/types';
import { isOwnHost } from './ownHost';
import { retrieveData } from './storage';

/** Fetches one of the user's documents. The session goes along to the maker's own sites and nowhere else. */
export async function downloadWithSession(address: string): Promise<Download> {
  const sid = isOwnHost(address) ? await retrieveData(AUTH_KEY) : null;
  return files.download(address, sid ? { headers: { Cookie: `sid=${sid}` } } : {});
}
