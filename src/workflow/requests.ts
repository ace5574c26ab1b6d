import { AnsweredError } from '@/api/failure';
import { retryOnce } from '@/api/retryOnce';
import type { Drawing } from './drawing';
import type { ListRecord } from './listRecords';
import type { Page } from './page';
import type { RecordList, Values } from './schema';
import { DataDictionary, lookUp } from './stores';
import type { FilingRequest } from './transport';
import { lastSegment } from './tree';
import type { Argument, Row } from './types';

// What saves, mutations and long tasks share: reading the arguments of a request, and sending it.

/** The field that identifies a record that is in no list. */
export const ID = 'id';

/** All global values and the named arguments. The schema drops those that the requested field doesn't declare. */
export function readArguments(drawing: Drawing, named: readonly Argument[] = [], row?: Row): Values {
  const values: Values = DataDictionary.global.entries();
  for (const [key, store] of named) {
    values[lastSegment(key)] = lookUp(drawing.store, key, row, store);
  }
  return values;
}

/** The list record that a request is about, if "index" is among its arguments. */
export function recordNamed(drawing: Drawing, named: readonly Argument[] = []): ListRecord | undefined {
  if (!named.some(([key]) => key === 'index')) return undefined;
  const { record } = drawing.store.passed;
  if (!record) throw new Error('The page was opened without the index of its record');
  return record;
}

/** Adds the record's index. Call it right before sending: the index changes if an earlier record is deleted. */
export const withIndex = (values: Values, record?: ListRecord): Values =>
  record ? { ...values, index: record.currentIndex } : values;

/** The name of a mutation or query. A canvas may give the key of a stored value that holds it. */
export function storedName(drawing: Drawing, name: string): string {
  const stored = lookUp(drawing.store, name);
  return typeof stored === 'string' && stored ? stored : name;
}

export async function send(drawing: Drawing, name: string, request: FilingRequest): Promise<unknown> {
  const answer = (await drawing.page.host.send(request))[name];
  if ((answer as { success?: boolean } | null)?.success === false) throw new AnsweredError(`"${name}" was refused`);
  return answer;
}

/** Whether the result of a request is still needed. */
export type IsWanted = () => boolean;

/** Reads the list to update the record's index, and gives the length of the list. */
export async function placeAmong(
  record: ListRecord,
  list: RecordList,
  page: Page,
  { names = [], content = {} }: { names?: readonly string[]; content?: Values } = {},
): Promise<number> {
  const rows = await retryOnce(() => page.reader.readList(list));
  if (record.isNew) {
    const isStored =
      record.hasArrived(rows) || record.isFilledIn(rows) || record.isNamesakeStored(rows, names, content);
    if (!isStored) record.moveBehind(rows.length);
    record.noteList(rows);
  } else record.findIn(rows);
  return rows.length;
}
