import { toast } from '@/platform/toast';
import { type InFlightTask, inFlight } from './inFlight';

/** Tells the user once that an outcome isn't known yet. The app keeps asking for it (`useInterruptedTasks`). */
export async function tellUnknown(task: InFlightTask, text: string, about: unknown = task.id): Promise<void> {
  if ('isTold' in task.about && task.about.isTold) return;
  await inFlight.update(task, { isTold: true });
  toast.show({ text, about, buttonText: 'CLOSE', duration: 30_000 });
}
