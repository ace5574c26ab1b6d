/** Any object in a canvas: a component, an action, a condition. For code that searches whole canvases. */
export type CanvasObject = { [property: string]: unknown };

export const isObject = (value: unknown): value is CanvasObject => typeof value === 'object' && value !== null;

/** All objects in a canvas, at any depth. */
export function* objectsIn(part: unknown): Generator<CanvasObject> {
  if (!isObject(part)) return;
  if (!Array.isArray(part)) yield part;
  for (const inner of Object.values(part)) yield* objectsIn(inner);
}
