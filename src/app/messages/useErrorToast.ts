import { useId } from 'react';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';

/**
 * The error toast of one action: a new error replaces the one before, and `dismiss` removes it once the next try
 * succeeds. `about` is for an error that is shown by another function than `show`.
 */
export function useErrorToast() {
  const about = useId();
  return {
    about,
    show: (errorToast: ToastOptions) => void toast.show({ ...errorToast, about }),
    dismiss: () => toast.dismiss(about),
  };
}
