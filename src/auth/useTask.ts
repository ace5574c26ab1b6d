import { useRef, useState } from 'react';
import { type Failure, readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useIsOpen } from '@/app/useIsOpen';

type Refused = Extract<Failure, { kind: 'refused' }>;

interface Task {
  /** What the user reads while it runs. */
  saying: string;
  run: () => Promise<unknown>;
  /** The server said no; without this a toast says so. */
  onRefused?: (failure: Refused) => void;
  /** In place of the toast about a server out of reach. */
  whenFailed?: string;
}

/**
 * Runs one request of a screen at a time; `start` tells whether it succeeded. What the user typed is not touched by a
 * failure.
 */
export function useTask() {
  const [busy, setBusy] = useState<string>();
  const isRunning = useRef(false);
  const isOpen = useIsOpen();
  const errorToast = useErrorToast();

  const start = async ({ saying, run, onRefused, whenFailed = UNREACHABLE_TEXT }: Task) => {
    if (isRunning.current) return false;
    let isDone = false;
    isRunning.current = true;
    setBusy(saying);
    try {
      await run();
      isDone = true;
      errorToast.dismiss();
    } catch (error) {
      const failure = readFailure(error);
      // Whoever has closed the screen has taken it back.
      if (!isOpen.current) return false;
      if (failure.kind === 'refused' && onRefused) onRefused(failure);
      else if (failure.kind !== 'offline') errorToast.show({ text: whenFailed, type: 'danger' });
    }
    isRunning.current = false;
    setBusy(undefined);
    return isDone;
  };
  return { busy, start };
}
