import { valueAt } from './valueAt';

/** Compares numbers by size and texts by their code units. */
export function order<K extends number | string>(one: K, other: K): number {
  if (one === other) return 0;
  return one < other ? -1 : 1;
}

/** Lists are sorted in place and equal entries keep their order, so that a second sort refines the first. */
function sorter(direction: 1 | -1) {
  return <T>(list: T[], path: string, kind = 'number', keepCase = false): T[] => {
    const key = (record: T): number | string => {
      const value = valueAt(record, path);
      if (kind === 'number') return Number(value ?? Number.NEGATIVE_INFINITY);
      const text = String(value ?? '');
      return keepCase ? text : text.toUpperCase();
    };
    return list.sort((one, other) => direction * order(key(one), key(other)));
  };
}

export const byAscending = sorter(1);
export const byDescending = sorter(-1);
