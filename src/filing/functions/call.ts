import { getComponentSignature, setComponentSignature } from '@/workflow/components';
import type { Component, KestrilInstance } from '@/workflow/types';

/**
 * What every function gets: the drawing of the canvas, to read, write and show things, and the component whose action
 * called it.
 */
export interface Call {
  runtime: KestrilInstance;
  component: Component;
}

export type Row = { [field: string]: unknown };

/** The list element of the tapped row. */
export const tappedRow = ({ runtime, component: { row } }: Call): Row | undefined =>
  row && (runtime.getFromCanvasStore(row.path) as Row | undefined);

/** A function that canvases can call. The arguments come from the canvas. */
export type RendererFunction = (call: Call, ...args: never[]) => unknown;

/** Reads a text or number from the canvas store; an empty text for anything else. */
export function readText(runtime: KestrilInstance, key: string): string {
  const value = runtime.getFromCanvasStore(key);
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

export type Changes = { [componentName: string]: Partial<Component> & { [property: string]: unknown } };

/** Changes properties of named components on the canvas. Skips components that are missing or already up to date. */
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
