import { type CanvasObject, objectsIn } from './canvasObjects';
import { isWithin } from './tree';
import type { Canvas, Key, Section } from './types';

/** The keys that an object of a canvas needs, for example to show their values or to test them. */
function* neededKeys(record: CanvasObject): Generator<unknown> {
  const { condition, left, right, dataKey, iterationNode, sourceKey, listNode, subKey, nodes, operator } = record;
  if (typeof condition === 'string') for (const side of [left, right]) yield Array.isArray(side) ? side[0] : side;
  yield* [dataKey, iterationNode, sourceKey, listNode];
  if (subKey) yield `${listNode}.${subKey}`;
  if (operator === 'Add') yield* nodes as Key[];
  if (record.edits) yield* record.edits as Key[];
}

/** The keys that get a value anyway: nodes that are read, constants, inputs and results of requests. */
function* availableKeys(record: CanvasObject): Generator<unknown> {
  const { componentType: kind, actionType: action } = record;
  if (kind !== undefined) yield record.node;
  if (record.dataNodes) yield* record.dataNodes as Key[];
  for (const constants of [record.canvasConstants, record.globalConstants]) {
    for (const { name } of (constants as { name: Key }[] | undefined) ?? []) yield name;
  }
  yield record.resultKey;
  if (action === 'RunQuery') yield* record.nodes as Key[];
  if (action === 'RunPolling') yield record.nodePrefix;
  if (record.rootNode && record.returnValue) {
    for (const field of String(record.returnValue).split(/\s+/)) yield `${record.rootNode}.${field}`;
  }
}

const isKey = (key: unknown): key is Key => typeof key === 'string';
const withoutPositions = (key: Key) => key.replace(/\.\d+(?=\.|$)/g, '');

/** The nodes that a canvas shows, tests or copies although it does not read them. */
export function unaskedNodes(canvas: Canvas | Section, isNode: (key: Key) => boolean): Key[] {
  const all = [...objectsIn(canvas)];
  const held = all.flatMap((record) => [...availableKeys(record)]).filter(isKey);
  const read = new Set(
    all
      .flatMap((record) => [...neededKeys(record)])
      .filter(isKey)
      .map(withoutPositions),
  );
  const unasked = [...read].filter(
    (key) => isNode(key) && !held.some((each) => isWithin(each, key) || isWithin(key, each)),
  );
  // A list is read by requesting the fields of its rows.
  return unasked.filter((key) => !unasked.some((other) => other !== key && isWithin(other, key)));
}
