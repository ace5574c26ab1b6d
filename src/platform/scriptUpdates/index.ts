import * as Updates from 'expo-updates';

/** Label of the installed over-the-air update of the app's scripts, or null when the scripts are the build's own. */
export async function installedUpdateLabel(): Promise<string | null> {
  return Updates.isEmbeddedLaunch ? null : Updates.updateId;
}
