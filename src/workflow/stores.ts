import { whenSessionEnds } from '@/services/sessionSpan';
import { PassedData } from './listRecords';
import { Store } from './names';
import { copy, isWithin, lastSegment, Tree } from './tree';
import type { Key, Row, StoreAccess } from './types';

/** The data of a drawing, and the data that was passed to its page. */
export class CanvasStore extends Tree {
  constructor(readonly passed = new PassedData()) {
    super();
  }
}

/** An owner of a canvas store. */
export interface CanvasStoreHolder {
  readonly store: CanvasStore;
}

const noCanvas: CanvasStoreHolder = { store: new CanvasStore() };
const open: CanvasStoreHolder[] = [];
const clearListeners = new Set<() => void>();

/** The stores that all canvases share, and the store of the visible canvas. */
export const DataDictionary = {
  global: new Tree(),
  /** A copy of the values that canvases store on the device. */
  device: new Tree(),
  get canvas(): CanvasStore {
    return (open.at(-1) ?? noCanvas).store;
  },
};

/** Makes the canvas the visible one, until the returned function is called. */
export function enterStores(holder: CanvasStoreHolder): () => void {
  open.push(holder);
  return () => {
    const at = open.lastIndexOf(holder);
    if (at >= 0) open.splice(at, 1);
  };
}

/** Runs when all data in memory is erased. */
export function onClear(listener: () => void): () => void {
  clearListeners.add(listener);
  return () => clearListeners.delete(listener);
}

/** In a repeated row, a key below the list's node refers to the row's own record. */
export function placeOf(key: Key, row?: Row): Key {
  for (let at = row; at; at = at.parent) {
    if (isWithin(key, at.iterationNode)) return at.path + key.slice(at.iterationNode.length);
  }
  return key;
}

/** Undefined if no store contains the key. */
export function lookUp(canvas: CanvasStore, key: Key, row?: Row, store?: Store): unknown {
  const place = placeOf(key, row);
  const { passed } = canvas;
  const { global, device } = DataDictionary;
  if (store === Store.PassedData) return passed.get(place);
  if (store === Store.GlobalData) return global.get(place);
  if (store === Store.LocalStorage) return device.get(place);
  const trees = store === Store.StoreData ? [canvas] : [canvas, passed, global];
  for (const tree of trees) {
    const held = tree.get(place);
    if (held !== undefined) return held;
  }
  return row ? lookUp(canvas, `${row.path}.${lastSegment(key)}`, undefined, store) : undefined;
}

/** If a text is a key of a store, its value, otherwise the text itself. A pair reads its key from the named store. */
export function resolve(canvas: CanvasStore, operand: unknown, row?: Row): unknown {
  if (typeof operand === 'string') {
    const held = lookUp(canvas, operand, row);
    return held === undefined ? operand : held;
  }
  if (Array.isArray(operand) && operand.length === 2 && operand[1] in Store) {
    return lookUp(canvas, String(operand[0]), row, operand[1] as Store) ?? null;
  }
  return operand;
}

export function storeAccess(canvas: () => CanvasStore): StoreAccess {
  return {
    getData: (key, store) => lookUp(canvas(), key, undefined, store),
    getFromCanvasStore(key, at) {
      if (!at) return canvas().get(key);
      const row: Row = 'path' in at ? at : { iterationNode: at[0], index: at[1], path: `${at[0]}.${at[1]}` };
      const place = placeOf(key, row);
      return canvas().get(place === key ? `${row.path}.${key}` : place);
    },
    getFromPassStore: (key) => canvas().passed.get(key),
    setToCanvasStore: (key, value) => canvas().set(key, value),
    setToPassStore: (key, value) => canvas().passed.set(key, copy(value)),
    deleteFromCanvasStore: (key) => canvas().remove(key),
    setGlobalContext: (key, value) => DataDictionary.global.set(key, copy(value)),
  };
}

/** Store access for code outside of drawings. Functions that a canvas calls use the drawing that they are given. */
export const Context = {
  ...storeAccess(() => DataDictionary.canvas),
  /** Erases the user's data from memory, and ignores pending responses. */
  clearAll(): void {
    for (const end of [...clearListeners]) end();
    for (const { store } of [noCanvas, ...open]) {
      store.clear();
      store.passed.clear();
    }
    DataDictionary.global.clear();
    DataDictionary.device.clear();
  },
};
whenSessionEnds(Context.clearAll);
