import { getComponentSignature, setComponentSignature } from '@/workflow/components';
import type { Component, KestrilInstance } from '@/workflow/types';

/** Who calls: the drawing, through which everything is read, written and shown, and the component that was used. */
export interface Call {
  runtime: KestrilInstance;
  component: Component;
}

export type Row = { [field: string]: unknown };

/** The element of a repeated list that was tapped. */
export const tappedRow = ({ runtime, component: { row } }: Call): Row | undefined =>
  row && (runtime.getFromCanvasStore(row.path) as Row | undefined);

/** A function that canvases may call, with the arguments that they write. */
export type RendererFunction = (call: Call, ...args: never[]) => unknown;

/** Texts of the canvas store; everything else counts as empty. */
export function readText(runtime: KestrilInstance, key: string): string {
  const value = runtime.getFromCanvasStore(key);
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

export type Changes = { [componentName: string]: Partial<Component> & { [property: string]: unknown } };

/** Shows the canvas with some components changed; one that is not on it, or already like that, is left alone. */
export function changeComponents(runtime: KestrilInstance, changes: Changes): void {
  const copy = runtime.getCopyOfCanvas();
  let isChanged = false;
  for (const [name, change] of Object.entries(changes)) {
    const current = getComponentSignature(copy, name);
    if (!current || Object.entries(change).every(([key, value]) => current[key as keyof Component] === value)) continue;
    setComponentSignature(copy, name, { ...current, ...change } as Component);
    isChanged = true;
  }
  if (isChanged) runtime.showCanvas(copy);
}
