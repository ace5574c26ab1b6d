import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { withGraphQLClient } from '@/api/client';
import { keepErrands } from '@/app/errands/endedErrands';
import { signOut } from '@/app/session/signOut';
import { systemLinks } from '@/platform/systemLinks';
import { AppRoot } from './AppRoot';
import { AppWaiting } from './AppWaiting';
import { keepLinkOnView } from './links/endedLink';
import { useScriptUpdates } from './start/useScriptUpdates';

const AppWithClient = withGraphQLClient(AppRoot, {
  async signOut(client) {
    const keep = await Promise.all([keepLinkOnView(), keepErrands()]);
    await signOut(client, { isSessionOver: true });
    for (const store of keep) await store();
  },
  Waiting: AppWaiting,
});

export function App() {
  useScriptUpdates();
  useEffect(() => systemLinks.windowOpened(), []);
  return (
    <SafeAreaProvider>
      <AppWithClient />
    </SafeAreaProvider>
  );
}
