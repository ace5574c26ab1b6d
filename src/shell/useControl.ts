import { useEffect } from 'react';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { afterTransition } from '@/app/navigation/transitions';
import { deviceControl } from '@/platform/control';

/**
 * Lets the sandbox open any screen by its route name, since the address bar can't. A stack listens once it is rendered,
 * so that a command sent during the start waits until the start-up gate has chosen a stack.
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
