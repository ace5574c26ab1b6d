import { toast } from '@/platform/toast';
import { pause, whenSessionEnds } from '@/services/sessionSpan';

/** By thing, the toasts that told of the last try that came to nothing. */
const complaints = new Map<string, (told: { id: number }) => boolean>();
whenSessionEnds(() => complaints.clear());

/**
 * Ends what was told of the last try at this thing: it must not stand beside the outcome of the next one. Called as
 * that outcome is handed over, so that what its caller tells right then is known for the try after it.
 */
export function endComplaint(thing: string, isDone: boolean): void {
  const earlier = complaints.get(thing);
  complaints.delete(thing);
  if (earlier) toast.dismiss(earlier);
  if (isDone) return;
  const before = toast.latestId();
  void pause(0).then(() => {
    const last = toast.latestId();
    complaints.set(thing, ({ id }) => id > before && id <= last);
  });
}
