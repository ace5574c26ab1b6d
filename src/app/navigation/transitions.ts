import { createEventBus } from '@/services/eventBus';

let moving = false;
const ended = createEventBus<void>();

/** The stacks report here when a screen starts and ends to move in or out. */
export const transitions = {
  started() {
    moving = true;
  },
  ended() {
    moving = false;
    ended.notifyChanged();
  },
};

/** Runs once the screens stand still; a transition is known one turn after the change that causes it. */
export function afterTransition(run: () => void): () => void {
  let stopWaiting = () => {};
  const timer = setTimeout(() => {
    if (!moving) return run();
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
