import { objectsIn } from './canvasObjects';
import { eachComponent } from './components';
import type { Component, Key, Row } from './types';

// Rows with the same texts, such as two houses in one town, can't be recognised by the user. A canvas names further
// fields for them (`tells`), of which only those that are needed are shown.

type Read = (key: Key, row: Row) => unknown;

function groupBy<One>(all: readonly One[], nameOf: (one: One) => string): Map<string, One[]> {
  const groups = new Map<string, One[]>();
  for (const one of all) {
    const name = nameOf(one);
    const group = groups.get(name);
    if (group) group.push(one);
    else groups.set(name, [one]);
  }
  return groups;
}

/** Notes in each row the fields that distinguish it from the others: as few as possible, in the order of `keys`. */
export function noteDifferences(rows: readonly Row[], keys: readonly Key[], read: Read): void {
  const [key, ...later] = keys;
  if (!key || rows.length < 2) return;
  const groups = groupBy(rows, (row) => String(read(key, row) ?? ''));
  for (const [value, group] of groups) {
    if (groups.size > 1 && value) for (const row of group) row.telling = [...(row.telling ?? []), key];
    noteDifferences(group, later, read);
  }
}

/** The fields that the parts of a component offer to distinguish its record. */
export const distinguishingKeys = (component: Component): Key[] =>
  [...objectsIn(component)].flatMap(({ tells }) => (typeof tells === 'string' ? [tells] : []));

export const textsOf = (painted: Component, between = '\n'): string =>
  [...eachComponent(painted)]
    .flatMap((each) => (each.componentType === 'Text' && each.value ? [each.value] : []))
    .join(between);

/** Groups of rows that have the same texts. */
export function similarRows(painted: readonly Component[]): Row[][] {
  const alike = [...groupBy(painted, (component) => textsOf(component)).values()].filter(({ length }) => length > 1);
  return alike.map((group) => group.flatMap(({ row }) => row ?? []));
}
