import { useEffect, useRef } from 'react';

/** Whether the caller's screen still exists, for whoever has waited: a session may have ended meanwhile. */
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
