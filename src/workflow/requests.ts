import type { Drawing } from './drawing';
import { noteSave, type Storing } from './lateSaves';
import type { ListRecord } from './listRecords';
import type { Page } from './page';
import type { RecordList, Values } from './schema';
import { DataDictionary, lookUp } from './stores';
import { type FilingRequest, Unreachable } from './transport';
import { lastSegment } from './tree';
import type { Argument, Row } from './types';

// What saves, mutations and long tasks share: how they read what they send, and send it whatever gets lost.

/** Names the record that is meant. */
export const ID = 'id';

/** Everything global, and the arguments named; the schema lets through what the field declares. */
export function readArguments(drawing: Drawing, named: readonly Argument[] = [], row?: Row): Values {
  const values: Values = DataDictionary.global.entries();
  for (const [key, store] of named) {
    values[lastSegment(key)] = lookUp(drawing.store, key, row, store);
  }
  return values;
}

/** The record of a list that a request names by its "index". */
export function recordNamed(drawing: Drawing, named: readonly Argument[] = []): ListRecord | undefined {
  if (!named.some(([key]) => key === 'index')) return undefined;
  const { record } = drawing.store.passed;
  if (!record) throw new Error('Nobody has said which record is meant');
  return record;
}

/** Another record may go while a request waits for its turn, so the place is filled in when it leaves. */
export const placed = (values: Values, record?: ListRecord): Values =>
  record ? { ...values, index: record.currentIndex } : values;

export function storedName(drawing: Drawing, name: string): string {
  const stored = lookUp(drawing.store, name);
  return typeof stored === 'string' && stored ? stored : name;
}

export async function send(drawing: Drawing, name: string, request: FilingRequest): Promise<unknown> {
  const answer = (await drawing.page.host.send(request))[name];
  if ((answer as { success?: boolean } | null)?.success === false) throw new Error(`"${name}" was refused`);
  return answer;
}

/** Whether somebody still waits for what comes of a request. */
export type IsWanted = () => boolean;

/**
 * Once more after a lost answer, for what may be done twice: so the user learns what stands. Whatever is newer waits
 * for its turn meanwhile.
 */
export async function retryLostAnswer<T>(ask: () => Promise<T>, isWanted: IsWanted = () => true): Promise<T> {
  try {
    return await ask();
  } catch (error) {
    if (!(error instanceof Unreachable) || !isWanted()) throw error;
    return ask();
  }
}

/** Finds the place of a record as the list stands now; gives the list's length. */
export async function placeAmong(
  record: ListRecord,
  list: RecordList,
  page: Page,
  { names = [], content = {} }: { names?: readonly string[]; content?: Values } = {},
): Promise<number> {
  const rows = await retryLostAnswer(() => page.readList(list));
  if (record.isNew) {
    if (!record.hasArrived(rows) && !record.hasComeIn(rows, names, content)) record.goBehind(rows.length);
    record.noteList(rows);
  } else record.findIn(rows);
  return rows.length;
}

/** So that no earlier save of the same, which the server carries out late, outlasts it. */
export async function storeLastingly(
  storing: Storing,
  ask: () => Promise<unknown>,
  isWanted?: IsWanted,
): Promise<unknown> {
  const attempt = () =>
    ask().catch((error) => {
      if (error instanceof Unreachable) noteSave(storing, false);
      throw error;
    });
  const answer = await retryLostAnswer(attempt, isWanted);
  noteSave(storing, true);
  return answer;
}

/** How the same record is read and saved once more when its page has gone. */
export function storingOf(
  { page, list }: Drawing,
  { root, content, record }: Pick<Storing, 'root' | 'content' | 'record'>,
  store: Storing['store'],
): Storing {
  const id = record ? undefined : content[ID];
  const name = id ? { [ID]: id } : {};
  return {
    root,
    content: { ...content },
    record,
    id,
    async read(children) {
      if (record && list) await placeAmong(record, list, page);
      const about = placed({ ...DataDictionary.global.entries(), ...name }, record);
      const request = page.host.schema.query(
        children.map((child) => `${root}.${child}`),
        about,
      );
      return request && page.host.send(request);
    },
    store: (sent) => store({ ...name, ...sent }),
  };
}
