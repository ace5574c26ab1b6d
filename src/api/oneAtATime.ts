import { whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';

const last = new Map<string, Promise<unknown>>();
whenSessionEnds(() => last.clear());

/**
 * Runs the steps for a record one after the other. Several forms write to the same record, and with parallel requests
 * the server could store the older value last.
 */
export function oneAtATime<T>(record: string, step: () => Promise<T>): Promise<T> {
  const before = last.get(record) ?? Promise.resolve();
  const own = whileSessionLasts(before.then(step));
  last.set(
    record,
    own.catch(() => undefined),
  );
  return own;
}
