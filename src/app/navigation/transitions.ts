import { createEventBus } from '@/services/eventBus';

/** A screen that is removed during its transition never reports the end of it. */
const LONGEST_MS = 1000;

let moving: ReturnType<typeof setTimeout> | undefined;
const ended = createEventBus<void>();

/** The stacks call these when a screen transition starts and ends. */
export const transitions = {
  started() {
    clearTimeout(moving);
    moving = setTimeout(transitions.ended, LONGEST_MS);
  },
  ended() {
    clearTimeout(moving);
    moving = undefined;
    ended.notifyChanged();
  },
};

/** Runs `run` once no screen transition is under way. A transition starts one tick after the call that causes it. */
export function afterTransition(run: () => void): () => void {
  let stopWaiting = () => {};
  const timer = setTimeout(() => {
    if (moving === undefined) return run();
    stopWaiting = ended.onChanged(() => {
      stopWaiting();
      run();
    });
  }, 0);
  return () => {
    clearTimeout(timer);
    stopWaiting();
  };
}
