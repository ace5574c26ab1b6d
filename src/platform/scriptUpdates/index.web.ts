import { deviceControl } from '@/platform/control';
import type { ScriptUpdates } from './types';

/** A browser always runs the scripts it was served; the sandbox's device may have an update waiting. */
export async function installedUpdateLabel(): Promise<string | null> {
  return null;
}

export const scriptUpdates: ScriptUpdates = {
  fetchNewer: async () => ({ isMandatory: deviceControl.current()?.codeUpdate?.mandatory === true }),
  restart: async () => location.reload(),
};
