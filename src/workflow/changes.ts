import { createEventBus } from '@/services/eventBus';
import { onClear } from './stores';

/** Drawings by what they have asked the server to change in the return, as long as that is not answered. */
const underWay = new Map<Promise<unknown>, object>();
onClear(() => underWay.clear());

let steps = 0;
/** Differs once a change was sent or answered since. */
export const changesSoFar = () => steps;

export const changesUnderWay = createEventBus<void>();

/** Until the change is answered, what other pages show of the return is older than what the user decided. */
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

export const isChangedElsewhere = (drawing: object): boolean => [...underWay.values()].some((by) => by !== drawing);
