import { useEffect, useRef } from 'react';

/** A ref that is true while the component is mounted, for code that continues after a response. */
export function useIsOpen() {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
