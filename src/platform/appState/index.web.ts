import type { AppStateMonitor } from './types';

export const appState: AppStateMonitor = {
  onChange(listener) {
    const report = () => listener(document.visibilityState === 'hidden' ? 'background' : 'foreground');
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
};
