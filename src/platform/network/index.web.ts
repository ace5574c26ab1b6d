import { deviceControl } from '@/platform/control';
import { createMonitor } from './monitor';

export const network = createMonitor((report) => {
  const update = () => report(navigator.onLine && deviceControl.current()?.online !== false);
  deviceControl.ready.then(update);
  deviceControl.onCommand('device', update);
  window.addEventListener('online', update);
  window.addEventListener('offline', update);
});
