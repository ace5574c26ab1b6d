import { useRef } from 'react';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';

/** What is told of a try that came to nothing. It must not stand beside the next one that succeeds. */
export function useComplaint() {
  const told = useRef<string>(undefined);
  const takeBack = () => toast.takeBack(({ text }) => text === told.current);
  return {
    tell(complaint: ToastOptions, show = toast.show): void {
      // Of two things to put right the user reads about the one that is left.
      if (complaint.text !== told.current) takeBack();
      told.current = complaint.text;
      show(complaint);
    },
    takeBack,
  };
}
