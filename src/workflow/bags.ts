/** Any record of a canvas, whatever it is. */
export type Bag = { [property: string]: unknown };

export const isBag = (value: unknown): value is Bag => typeof value === 'object' && value !== null;

/** Every record anywhere in a canvas, also in lists that run only after an answer. */
export function* records(part: unknown): Generator<Bag> {
  if (!isBag(part)) return;
  if (!Array.isArray(part)) yield part;
  for (const inner of Object.values(part)) yield* records(inner);
}
