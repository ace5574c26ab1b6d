import { useEffect, useRef } from 'react';
import { useNavigation } from '../navigation/useNavigation';
import { type InFlightTask, inFlight } from './inFlight';

/**
 * For a request that is sent after a mandate was set up on the next screen, perhaps on the bank's page. Call the
 * returned function before that screen opens, with the message that the user reads at the next start if the app is
 * ended there.
 */
export function useMandateInFlight(): (notAsked: string, purchase?: string) => void {
  const navigation = useNavigation();
  const task = useRef<InFlightTask>(undefined);
  const end = () => {
    if (task.current) inFlight.drop(task.current);
    task.current = undefined;
  };
  useEffect(() => {
    const focus = navigation.addListener('willFocus', end);
    return () => {
      focus.remove();
      end();
    };
  }, [navigation]);
  return (notAsked, purchase) => {
    end();
    task.current = inFlight.begin('mandate', { notAsked, purchase });
  };
}
