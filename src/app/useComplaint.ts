import { useRef } from 'react';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';

/** What is told of a try that came to nothing. It must not stand beside the next one that succeeds. */
export function useComplaint() {
  const told = useRef<string>(undefined);
  return {
    tell(complaint: ToastOptions): void {
      told.current = complaint.text;
      toast.show(complaint);
    },
    takeBack: () => toast.takeBack(({ text }) => text === told.current),
  };
}
