import { useState } from 'react';

/**
 * Whether a question is open, and how to open and close it. One for which there is no reason any more closes, and does
 * not come up again by itself should there be one later.
 */
export function useQuestion(hasReason: boolean) {
  const [isOpen, setOpen] = useState(false);
  if (isOpen && !hasReason) setOpen(false);
  return [isOpen && hasReason, setOpen] as const;
}
