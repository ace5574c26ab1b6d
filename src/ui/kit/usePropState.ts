import { useState } from 'react';

/** A copy that the control may move at once, and that takes the caller's value again whenever that one changes. */
export function usePropState<T>(value: T): [T, (next: T) => void] {
  const [state, setState] = useState(value);
  const [lastValue, setLastValue] = useState(value);
  if (!Object.is(value, lastValue)) {
    setLastValue(value);
    setState(value);
  }
  return [state, setState];
}
