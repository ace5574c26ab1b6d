/** Any record of a canvas, whatever it is. */
export type AnyRecord = { [property: string]: unknown };

export const isAnyRecord = (value: unknown): value is AnyRecord => typeof value === 'object' && value !== null;

/** Every record anywhere in a canvas, also in lists that run only after an answer. */
export function* records(part: unknown): Generator<AnyRecord> {
  if (!isAnyRecord(part)) return;
  if (!Array.isArray(part)) yield part;
  for (const inner of Object.values(part)) yield* records(inner);
}
