import { whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';

const last = new Map<string, Promise<unknown>>();
whenSessionEnds(() => last.clear());

/**
 * For a record that several forms write to: each step begins once the one before has been answered. Else the server
 * could keep an older value over a newer one, or a late answer show it.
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
