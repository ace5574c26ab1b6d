import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { withGraphQLClient } from '@/api/client';
import { keepInFlight } from '@/app/inFlight/endedSession';
import { signOut } from '@/app/session/signOut';
import { systemLinks } from '@/platform/systemLinks';
import { AppRoot } from './AppRoot';
import { AppWaiting } from './AppWaiting';
import { keepLinkOnView } from './links/endedLink';
import { useScriptUpdates } from './start/useScriptUpdates';

const AppWithClient = withGraphQLClient(AppRoot, {
  async signOut(client) {
    const keep = await Promise.all([keepLinkOnView(), keepInFlight()]);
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
