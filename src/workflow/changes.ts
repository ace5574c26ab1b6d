import { createEventBus } from '@/services/eventBus';
import { onClear } from './stores';

/**
 * The return was changed by a request whose page the user has left, or by a document that was read. The page that they
 * see then updates itself.
 */
export const returnChanged = createEventBus<void>();

/** Running requests that change the return, with the drawing that sent them. */
const underWay = new Map<Promise<unknown>, object>();
onClear(() => underWay.clear());

let steps = 0;
/** Increases whenever a change is sent or answered. */
export const changeCount = () => steps;

export const changesUnderWay = createEventBus<void>();

/** Registers a request that changes the return. Until it is answered, other pages show outdated sums. */
export function noteChange(drawing: object, change: Promise<unknown>): void {
  underWay.set(change, drawing);
  steps += 1;
  changesUnderWay.notifyChanged();
  const end = () => {
    underWay.delete(change);
    steps += 1;
    changesUnderWay.notifyChanged();
  };
  change.then(end, end);
}

export const isChangingElsewhere = (drawing: object): boolean => [...underWay.values()].some((by) => by !== drawing);
