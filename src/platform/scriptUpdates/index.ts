import * as Updates from 'expo-updates';
import type { ScriptUpdates } from './types';

/** Label of the installed over-the-air update of the app's scripts, or null when the scripts are the build's own. */
export async function installedUpdateLabel(): Promise<string | null> {
  return Updates.isEmbeddedLaunch ? null : Updates.updateId;
}

export const scriptUpdates: ScriptUpdates = {
  async fetchNewer() {
    if (!Updates.isEnabled || !(await Updates.checkForUpdateAsync()).isAvailable) return { isMandatory: false };
    const { manifest } = await Updates.fetchUpdateAsync();
    const metadata = manifest && 'metadata' in manifest ? (manifest.metadata as { mandatory?: unknown }) : undefined;
    return { isMandatory: String(metadata?.mandatory) === 'true' };
  },
  restart: () => Updates.reloadAsync(),
};
