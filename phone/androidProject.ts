import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What Android goes by, as the native project says it. A phone that talks to a sandbox runs the debug build. */
export interface AndroidProject {
  /** Otherwise the system refuses every plain http request. */
  allowsHttp: boolean;
  /** The app is drawn behind the system's bars, and its window keeps its height when the keyboard comes. */
  isEdgeToEdge: boolean;
  /** Whoever opens the app by its icon comes to its first activity; what lay above it is closed. */
  isSingleTask: boolean;
  /** A window that Android shows again no longer knows what has opened it. */
  forgetsOldIntents: boolean;
  /** Whether the app is told that another one takes this address. */
  sees(address: string): boolean;
}

export function readAndroidProject(folder: string): AndroidProject {
  const read = (file: string) => readFileSync(join(folder, file), 'utf8');
  const manifest = read('app/src/main/AndroidManifest.xml');
  const queries = [...manifest.matchAll(/<queries>.*?<\/queries>/gs)].join('');
  const schemes = [...queries.matchAll(/<data android:scheme="(\w+)"/g)].map(([, scheme]) => `${scheme}:`);
  return {
    allowsHttp: read('app/src/debug/AndroidManifest.xml').includes('android:usesCleartextTraffic="true"'),
    isEdgeToEdge: /^edgeToEdgeEnabled=true$/m.test(read('gradle.properties')),
    isSingleTask: /<activity android:name="\.MainActivity"[^>]*android:launchMode="singleTask"/.test(manifest),
    forgetsOldIntents: /savedInstanceState != null.* intent = Intent\(Intent\.ACTION_MAIN\)/.test(
      read('app/src/main/java/in/vontra/app/MainActivity.kt'),
    ),
    sees: (address) => schemes.includes(new URL(address).protocol),
  };
}
