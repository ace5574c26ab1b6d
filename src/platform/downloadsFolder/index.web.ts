import { deviceControl } from '@/platform/control';
import type { DownloadsFolder } from './types';

const simulatedFiles = () => deviceControl.current()?.downloads;
let isGranted = false;

/** Browsers give no access to folders. The simulated folder is accessible once the app has asked the user. */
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
