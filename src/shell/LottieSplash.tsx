import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { files } from '@/platform/files';
import { settings } from '@/services/settings';
import { PlayOnce } from '@/ui/widgets/PlayOnce';
import { SPLASH_FOLDER, SPLASH_NAME } from './splashFile';

const FILE = `${SPLASH_FOLDER}/${SPLASH_NAME}.json`;
const SOURCE = `${settings.ASSET_HOST}/tallix/images/vontra_splash.json`;
const TIMEOUT = 2000;

const styles = StyleSheet.create({
  all: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: '#000000' },
});

/** The animation, cached by the first start. A broken file is deleted, so that the next start downloads it. */
async function loadAnimation(): Promise<object> {
  if ((await files.caches.readText(FILE)) === null) {
    const { status, bytes } = await files.download(SOURCE, { timeout: TIMEOUT });
    if (status !== 200) throw new Error(`The splash animation answered ${status}.`);
    await files.caches.write(FILE, bytes);
  }
  try {
    const animation: unknown = JSON.parse((await files.caches.readText(FILE)) ?? '');
    if (!animation || typeof animation !== 'object') throw new Error('The splash animation is empty.');
    return animation;
  } catch (error) {
    await files.caches.remove(FILE);
    throw error;
  }
}

/** Plays once above the app when it starts on iOS. The app below is mounted as soon as it has loaded. */
export function LottieSplash({ isLoading, children }: { isLoading: boolean; children: ReactNode }) {
  const [isFinished, setFinished] = useState(false);
  return (
    <View style={styles.all}>
      {!isLoading && children}
      {!isFinished && (
        <View style={styles.cover}>
          <PlayOnce load={loadAnimation} onEnd={() => setFinished(true)} style={styles.all} />
        </View>
      )}
    </View>
  );
}
