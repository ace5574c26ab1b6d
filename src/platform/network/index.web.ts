import { createMonitor } from './monitor';

export const network = createMonitor((report) => {
  report(navigator.onLine);
  window.addEventListener('online', () => report(true));
  window.addEventListener('offline', () => report(false));
});
