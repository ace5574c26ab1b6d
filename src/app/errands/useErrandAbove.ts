import { useEffect, useRef } from 'react';
import { useNavigation } from '../navigation/useNavigation';
import { type Errand, errands } from './errands';

/**
 * For a step that waits until a mandate is set up on the screen above, maybe at the bank. `notAsked` is what the user
 * reads at the next start, should the app end there.
 */
export function useErrandAbove(): (notAsked: string) => void {
  const navigation = useNavigation();
  const under = useRef<Errand>(undefined);
  const end = () => {
    if (under.current) errands.forget(under.current);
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
    under.current = errands.begin('mandate', { notAsked });
  };
}
