import { type InFlightTask, inFlight } from '../inFlight/inFlight';
import { checkUntilSettled, LOST_WRITE_MS } from './lostRequests';
import { keyOf, type Press } from './onceRequest';
import { earlierStands, earlierUnknown, type Refusal } from './outcome';

/** Stores an order with a `task`, since the phone may end the app. Call the returned function once its outcome is known. */
export function storeOrder(press: Press<object>): () => void {
  const store = async () => {
    const about = await press.task?.();
    return about && inFlight.begin('order', { ...about, key: keyOf(press) });
  };
  const stored = store().catch(() => undefined);
  return () => void stored.then((task) => task && inFlight.forget(task));
}

/** Why nothing can be sent: before the app was ended, the user has ordered the same, and may not know the outcome. */
export async function findEarlierOrder(press: Press<object>): Promise<Refusal | undefined> {
  const { findTask } = press;
  if (!findTask) return undefined;
  const tasks: InFlightTask[] = await inFlight.interrupted().catch(() => []);
  const task = tasks.filter((one) => one.kind === 'order').find(({ about }) => about.key === keyOf(press));
  if (!task) return undefined;
  const { about, at } = task;
  press.onStage?.('checking');
  try {
    const isDone = await checkUntilSettled(() => findTask(about), at);
    inFlight.forget(task);
    return isDone ? earlierStands(about.name) : undefined;
  } catch {
    // Once it can't arrive any more, it is enough that the user has read this. If they read later that it was not
    // placed, they would take that for the order that they place now.
    if (about.isTold && Math.abs(Date.now() - at) > LOST_WRITE_MS) return void inFlight.forget(task);
    await inFlight.update(task, { isTold: true });
    return earlierUnknown(about.name);
  }
}
