import { AppRoot } from './AppRoot';
import { useFonts } from './useFonts';

export function App() {
  return useFonts() ? <AppRoot /> : null;
}
