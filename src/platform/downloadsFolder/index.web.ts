import { deviceControl } from '@/platform/control';
import type { DownloadsFolder } from './types';

const played = () => deviceControl.current()?.downloads;
let isGiven = false;

/** A browser shows no folder. The played one opens once the user is asked. */
export const downloadsFolder: DownloadsFolder = {
  async access() {
    await deviceControl.ready;
    if (!played()) return 'closed';
    return isGiven ? 'granted' : 'denied';
  },
  async ask() {
    isGiven = true;
    return this.access();
  },
  list: async () => played() ?? [],
};
