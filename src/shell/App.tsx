import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { withGraphQLClient } from '@/api/client';
import { signOut } from '@/app/signOut';
import { systemLinks } from '@/platform/systemLinks';
import { AppRoot } from './AppRoot';
import { AppWaiting } from './AppWaiting';
import { useScriptUpdates } from './start/useScriptUpdates';

const AppWithClient = withGraphQLClient(AppRoot, {
  signOut: (client) => signOut(client, { isSessionOver: true }),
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
