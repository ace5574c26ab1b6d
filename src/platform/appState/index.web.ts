import type { AppStateMonitor } from './types';

export const appState: AppStateMonitor = {
  isInFront: () => document.visibilityState !== 'hidden',
  onChange(listener) {
    const report = () => listener(appState.isInFront() ? 'foreground' : 'background');
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
};
