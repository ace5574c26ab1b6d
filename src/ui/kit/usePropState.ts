import { useState } from 'react';

/**
 * State that starts with the value of a prop and can be changed at once. Whenever the prop changes, its new value
 * replaces the state.
 */
export function usePropState<T>(value: T): [T, (next: T) => void] {
  const [state, setState] = useState(value);
  const [lastValue, setLastValue] = useState(value);
  if (!Object.is(value, lastValue)) {
    setLastValue(value);
    setState(value);
  }
  return [state, setState];
}
