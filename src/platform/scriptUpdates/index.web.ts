import type { ScriptUpdates } from './types';

/** A browser always runs the scripts it was served. */
export async function installedUpdateLabel(): Promise<string | null> {
  return null;
}

export const scriptUpdates: ScriptUpdates = {
  fetchNewer: async () => ({ isMandatory: false }),
  restart: async () => undefined,
};
