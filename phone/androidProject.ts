import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Settings of the generated native project on which Android's behaviour depends, as the debug build has them. */
export interface AndroidProject {
  /** If not, the system refuses every plain http request. */
  allowsHttp: boolean;
  /** The app is drawn behind the system's bars, and its window keeps its height when the keyboard comes. */
  isEdgeToEdge: boolean;
  /** The app's icon leads to the app's first activity, and closes the activities above it. */
  isSingleTask: boolean;
  /** A window that Android restores no longer has the link or notification that first opened it. */
  forgetsOldIntents: boolean;
  /** Native code learns that a window was closed before Android opens the next one. */
  reportsClosedWindows: boolean;
  /** Whether Android tells the app that another app can open this address. */
  sees(address: string): boolean;
}

export function readAndroidProject(folder: string): AndroidProject {
  const read = (file: string) => readFileSync(join(folder, file), 'utf8');
  const manifest = read('app/src/main/AndroidManifest.xml');
  const queries = [...manifest.matchAll(/<queries>.*?<\/queries>/gs)].join('');
  const window = read('app/src/main/java/in/vontra/app/MainActivity.kt');
  const schemes = [...queries.matchAll(/<data android:scheme="(\w+)"/g)].map(([, scheme]) => `${scheme}:`);
  return {
    allowsHttp: read('app/src/debug/AndroidManifest.xml').includes('android:usesCleartextTraffic="true"'),
    isEdgeToEdge: /^edgeToEdgeEnabled=true$/m.test(read('gradle.properties')),
    isSingleTask: /<activity android:name="\.MainActivity"[^>]*android:launchMode="singleTask"/.test(manifest),
    forgetsOldIntents: /savedInstanceState != null.* intent = Intent\(Intent\.ACTION_MAIN\)/.test(window),
    reportsClosedWindows: window.includes('onHostDestroy(this)'),
    sees: (address) => schemes.includes(new URL(address).protocol),
  };
}
