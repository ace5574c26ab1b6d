import { AppState } from 'react-native';
import type { AppStateMonitor } from './types';

export const appState: AppStateMonitor = {
  isInFront: () => AppState.currentState === 'active',
  onChange(listener) {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') listener('foreground');
      else if (state === 'background') listener('background');
    });
    return () => subscription.remove();
  },
};
