import { useState } from 'react';

/** A copy that the control may move at once, and that takes the caller's value again whenever that one changes. */
export function usePropState<T>(value: T): [T, (next: T) => void] {
  const [shown, setShown] = useState(value);
  const [followed, setFollowed] = useState(value);
  if (!Object.is(value, followed)) {
    setFollowed(value);
    setShown(value);
  }
  return [shown, setShown];
}
