import { createEventBus } from '@/services/eventBus';

/** A screen that is taken away while it moves never tells that it came to rest. */
const LONGEST = 1000;

let moving: ReturnType<typeof setTimeout> | undefined;
const ended = createEventBus<void>();

/** The stacks report here when a screen starts and ends to move in or out. */
export const transitions = {
  started() {
    clearTimeout(moving);
    moving = setTimeout(transitions.ended, LONGEST);
  },
  ended() {
    clearTimeout(moving);
    moving = undefined;
    ended.notifyChanged();
  },
};

/** Runs once the screens stand still; a transition is known one turn after the change that causes it. */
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
