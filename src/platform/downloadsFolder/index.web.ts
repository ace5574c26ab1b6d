import { deviceControl } from '@/platform/control';
import type { DownloadsFolder } from './types';

const simulatedFiles = () => deviceControl.current()?.downloads;
let isGranted = false;

/** A browser shows no folder. The played one opens once the user is asked. */
export const downloadsFolder: DownloadsFolder = {
  async access() {
    await deviceControl.ready;
    if (!simulatedFiles()) return 'closed';
    return isGranted ? 'granted' : 'denied';
  },
  async ask() {
    isGranted = true;
    return this.access();
  },
  list: async () => simulatedFiles() ?? [],
};
