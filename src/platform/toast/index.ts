import type { ToastOptions } from './types';

export interface ShownToast extends ToastOptions {
  id: number;
}

let shown: ShownToast | null = null;
let count = 0;
let timer: ReturnType<typeof setTimeout> | undefined;
const listeners = new Set<() => void>();

function change(next: ShownToast | null) {
  shown = next;
  for (const listener of [...listeners]) listener();
}

function close(reason: 'user' | 'timeout' | 'functionCall') {
  const closed = shown;
  if (!closed) return;
  clearTimeout(timer);
  change(null);
  closed.onClose?.(reason);
}

/** Shows one toast at a time; the host at the app's root draws it. */
export const toast = {
  show(options: ToastOptions) {
    close('functionCall');
    count += 1;
    change({ ...options, id: count });
    timer = setTimeout(() => close('timeout'), options.duration ?? 4000);
  },
  close,
  current: () => shown,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
