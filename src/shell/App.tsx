import { SafeAreaProvider } from 'react-native-safe-area-context';
import { withGraphQLClient } from '@/api/client';
import { signOut } from '@/app/signOut';
import { AppRoot } from './AppRoot';
import { AppWaiting } from './AppWaiting';
import { useScriptUpdates } from './start/useScriptUpdates';
import { useFonts } from './useFonts';

const AppWithClient = withGraphQLClient(AppRoot, { signOut, Waiting: AppWaiting });

export function App() {
  useScriptUpdates();
  const hasFonts = useFonts();
  return <SafeAreaProvider>{hasFonts && <AppWithClient />}</SafeAreaProvider>;
}
