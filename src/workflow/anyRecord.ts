/** Any object in a canvas: a component, an action, a condition. For code that searches whole canvases. */
export type AnyRecord = { [property: string]: unknown };

export const isAnyRecord = (value: unknown): value is AnyRecord => typeof value === 'object' && value !== null;

/** All objects in a canvas, at any depth. */
export function* records(part: unknown): Generator<AnyRecord> {
  if (!isAnyRecord(part)) return;
  if (!Array.isArray(part)) yield part;
  for (const inner of Object.values(part)) yield* records(inner);
}
