import { useRef } from 'react';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';

/** What is told of a try that came to nothing. It must not stand beside the next one that succeeds. */
export function useErrorToast() {
  const told = useRef<string>(undefined);
  const dismiss = () => toast.dismiss(({ text }) => text === told.current);
  return {
    show(errorToast: ToastOptions, show = toast.show): void {
      // Of two things to put right the user reads about the one that is left.
      if (errorToast.text !== told.current) dismiss();
      told.current = errorToast.text;
      show(errorToast);
    },
    dismiss,
  };
}
