import { useEffect, useRef } from 'react';
import { useNavigation } from '../navigation/useNavigation';
import { type InFlightTask, inFlight } from './inFlight';

/**
 * For a step that waits until a mandate is set up on the screen above, maybe at the bank. `notAsked` is what the user
 * reads at the next start, should the app end there.
 */
export function useMandateInFlight(): (notAsked: string) => void {
  const navigation = useNavigation();
  const under = useRef<InFlightTask>(undefined);
  const end = () => {
    if (under.current) inFlight.forget(under.current);
    under.current = undefined;
  };
  useEffect(() => {
    const focus = navigation.addListener('willFocus', end);
    return () => {
      focus.remove();
      end();
    };
  }, [navigation]);
  return (notAsked) => {
    end();
    under.current = inFlight.begin('mandate', { notAsked });
  };
}
