import { useRef, useState } from 'react';

/** Whether a sheet is open that the answer to its request closes: that closes this opening of it, and no later one. */
export function useRequestSheet() {
  const [isOpen, setOpen] = useState(false);
  const times = useRef(0);
  return {
    isOpen,
    open() {
      times.current += 1;
      setOpen(true);
    },
    close: () => setOpen(false),
    /** To be taken when the request leaves, and called when it is answered. */
    closer() {
      const own = times.current;
      return () => {
        if (own === times.current) setOpen(false);
      };
    },
  };
}
