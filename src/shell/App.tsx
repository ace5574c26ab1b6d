import { SafeAreaProvider } from 'react-native-safe-area-context';
import { AppContainer } from './AppContainer';

export function App() {
  return (
    <SafeAreaProvider>
      <AppContainer />
    </SafeAreaProvider>
  );
}
