import { asAmount } from './format';
import { type CanvasStore, lookUp, resolve } from './stores';
import type { Context, Operation } from './types';

const isEmpty = (value: unknown) =>
  value === null || value === undefined || value === '' || (Array.isArray(value) && value.length === 0);

function result(operation: Operation, store: CanvasStore): unknown {
  if (operation.operator === 'Add') {
    const sum = operation.nodes.reduce((total, node) => total + asAmount(lookUp(store, node)), 0);
    return Math.round(sum * 100) / 100;
  }
  const held = lookUp(store, operation.listNode);
  const list: unknown[] = Array.isArray(held) ? held : [];
  if (operation.operator === 'Count') return list.length;

  const { subKey, lambda } = operation;
  const wanted = resolve(store, operation.value);
  const passes = (element: unknown) => {
    const value = subKey ? (element as { [name: string]: unknown } | null)?.[subKey] : element;
    if (lambda === 'isTrue') return value === true;
    if (lambda === 'isFalse') return value === false;
    if (lambda === 'isNullOrEmpty') return isEmpty(value);
    if (lambda === 'isEqual') return value === wanted;
    throw new Error(`Unknown test "${lambda}"`);
  };
  if (operation.operator === 'Any') return list.some(passes);
  if (operation.operator === 'Every') return list.every(passes);
  if (operation.operator === 'Filter') return list.filter(passes);
  throw new Error(`Unknown operation "${(operation as { operator: string }).operator}"`);
}

/** Runs the operations of a canvas in their order, since a later one may use the result of an earlier one. */
export function runOperations(context: Context, store: CanvasStore, report: (error: unknown) => void): void {
  for (const operation of context.operations ?? []) {
    try {
      store.set(operation.resultKey, result(operation, store));
    } catch (error) {
      report(error);
    }
  }
}

/** A day as "31/07/2022". */
export function printDay(day: Date): string {
  const two = (part: number) => String(part).padStart(2, '0');
  return `${two(day.getDate())}/${two(day.getMonth() + 1)}/${day.getFullYear()}`;
}

export function runFunctions(context: Context, store: CanvasStore, now: Date, report: (error: unknown) => void): void {
  for (const { function: name, resultKey } of context.functions ?? []) {
    if (name !== 'getCurrentDateToPrint') {
      report(new Error(`Unknown function "${name}"`));
      continue;
    }
    store.set(resultKey, printDay(now));
  }
}
