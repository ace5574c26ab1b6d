import { useState } from 'react';

/** State of a confirmation sheet that closes when `hasReason` becomes false, and stays closed when it is true again. */
export function useConfirmSheet(hasReason: boolean) {
  const [isOpen, setOpen] = useState(false);
  if (isOpen && !hasReason) setOpen(false);
  return [isOpen && hasReason, setOpen] as const;
}
