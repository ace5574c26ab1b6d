import { useEffect } from 'react';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { afterTransition } from '@/app/navigation/transitions';
import { deviceControl } from '@/platform/control';

/**
 * Lets the sandbox open any screen by its name, since no screen comes from the address bar. A stack listens once
 * it stands, so that a command sent before the start waits until the gate has decided.
 */
export function useControl() {
  useEffect(() => {
    let stop = () => {};
    const cancel = afterTransition(() => {
      stop = deviceControl.onCommand('open', ({ route, params }) => rootNavigation.push(route, params));
    });
    return () => {
      cancel();
      stop();
    };
  }, []);
}
