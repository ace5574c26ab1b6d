import { type CanvasObject, isObject } from './canvasObjects';
import type { Component, PaintedCanvas } from './types';

/** Properties that are not searched for components: what they contain is not part of the drawn canvas. */
const notDrawn = new Set([
  'actions',
  'condition',
  'passData',
  'trackingData',
  'errorDetails',
  'style',
  'macros',
  'attributes',
  'row',
  'listData',
  'granularFields',
]);

export const isComponent = (value: unknown): value is Component =>
  isObject(value) && typeof value.componentType === 'string';

/**
 * Copies a value with changed components. Parts without a change keep their identity, so that React renders only the
 * others. `change` returns null to remove a component. It gets the component's path, such as "/components/0".
 */
export function mapComponents<T>(value: T, change: (component: Component, at: string) => unknown, at = ''): T {
  if (!isObject(value)) return value;
  let changed = false;
  const visit = (part: unknown, name: string) => {
    const place = `${at}/${name}`;
    const made = isComponent(part) ? change(part, place) : mapComponents(part, change, place);
    if (made !== part) changed = true;
    return made;
  };
  if (Array.isArray(value)) {
    const made = value.flatMap((part, index) => {
      const kept = visit(part, String(index));
      return kept === null && part !== null ? [] : [kept];
    });
    return (changed ? made : value) as T;
  }
  const made: CanvasObject = {};
  for (const [name, part] of Object.entries(value)) {
    made[name] = notDrawn.has(name) ? part : visit(part, name);
    if (made[name] === null && part !== null) delete made[name];
  }
  return changed ? (made as T) : value;
}

/** All components of a canvas in their order, including those inside sheets, sections and headers. */
export function* eachComponent(value: unknown): Generator<Component> {
  if (!isObject(value)) return;
  if (isComponent(value)) yield value;
  for (const [name, part] of Object.entries(value)) {
    if (!notDrawn.has(name)) yield* eachComponent(part);
  }
}

export type Test = (component: Component) => boolean;

export const withId =
  (id: string | undefined): Test =>
  (component) =>
    id !== undefined && component.id === id;

export function findComponent(canvas: unknown, test: Test): Component | undefined {
  for (const component of eachComponent(canvas)) if (test(component)) return component;
  return undefined;
}

/** Changes the first component that passes the test. If `change` returns null, the component is removed. */
export function changeComponent<T>(canvas: T, test: Test, change: (component: Component) => Component | null): T {
  let isDone = false;
  const visit = (component: Component): Component | null => {
    if (isDone) return component;
    if (test(component)) {
      isDone = true;
      return change(component);
    }
    return mapComponents(component, visit);
  };
  return mapComponents(canvas, visit);
}

/** The first component of that name, anywhere on the canvas. */
export function getComponentSignature(canvas: PaintedCanvas, name: string): Component | undefined {
  return findComponent(canvas, (component) => component.name === name);
}

/** Replaces the named component. `canvas` is changed itself, so it must be a copy. */
export function setComponentSignature(canvas: PaintedCanvas, name: string, component: Component): void {
  Object.assign(
    canvas,
    changeComponent(
      canvas,
      (each) => each.name === name,
      () => component,
    ),
  );
}

/** Replaces parts that equal those of `before` by them, so that React renders only what has changed. */
export function keepSame<T>(before: unknown, now: T): T {
  if (before === now || !isObject(before) || !isObject(now) || Array.isArray(before) !== Array.isArray(now)) return now;
  const names = Object.keys(now);
  let isSame = names.length === Object.keys(before).length;
  const made: CanvasObject = {};
  for (const name of names) {
    made[name] = keepSame(before[name], (now as CanvasObject)[name]);
    if (made[name] !== before[name] || !Object.hasOwn(before, name)) isSame = false;
  }
  if (isSame) return before as T;
  return (Array.isArray(now) ? Object.values(made) : made) as T;
}
