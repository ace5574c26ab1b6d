import { useRef, useState } from 'react';
import { type Failure, readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useIsMounted } from '@/app/useIsMounted';

type Refused = Extract<Failure, { kind: 'refused' }>;

interface Task {
  /** What the user reads while it runs. */
  saying: string;
  run: () => Promise<unknown>;
  /** Called if the server refuses the request. Without it a toast is shown. */
  onRefused?: (failure: Refused) => void;
  /** The toast's text, instead of the one about an unreachable server. */
  whenFailed?: string;
}

/** Runs one request of a screen at a time. `start` resolves with true if it has succeeded. */
export function useTask() {
  const [busy, setBusy] = useState<string>();
  const isRunning = useRef(false);
  const isMounted = useIsMounted();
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
      // Closing the screen cancels the request.
      if (!isMounted.current) return false;
      if (failure.kind === 'refused' && onRefused) onRefused(failure);
      else if (failure.kind !== 'offline') errorToast.show({ text: whenFailed, type: 'danger' });
    }
    isRunning.current = false;
    setBusy(undefined);
    return isDone;
  };
  return { busy, start };
}
