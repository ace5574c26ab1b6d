import { deviceControl } from '@/platform/control';
import type { ScriptUpdates } from './types';

/** The browser build has no over-the-air updates, but the sandbox can simulate one that is waiting. */
export async function installedUpdateLabel(): Promise<string | null> {
  return null;
}

export const scriptUpdates: ScriptUpdates = {
  fetchNewer: async () => ({ isMandatory: deviceControl.current()?.codeUpdate?.mandatory === true }),
  restart: async () => location.reload(),
};
