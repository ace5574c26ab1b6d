import { useRef, useState } from 'react';

/**
 * State of a sheet that closes when its request is answered. If the user has closed and reopened the sheet meanwhile, a
 * late response must not close it.
 */
export function useRequestSheet() {
  const [isOpen, setOpen] = useState(false);
  const openings = useRef(0);
  return {
    isOpen,
    open() {
      openings.current += 1;
      setOpen(true);
    },
    close: () => setOpen(false),
    /** Call it when the request is sent, and the returned function when it is answered. */
    closer() {
      const own = openings.current;
      return () => {
        if (own === openings.current) setOpen(false);
      };
    },
  };
}
