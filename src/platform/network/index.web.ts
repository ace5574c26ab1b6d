import { deviceControl } from '@/platform/control';
import { createMonitor } from './monitor';

export const network = createMonitor((report) => {
  const tell = () => report(navigator.onLine && deviceControl.current()?.online !== false);
  deviceControl.ready.then(tell);
  deviceControl.onCommand('device', tell);
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
});
