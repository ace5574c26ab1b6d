import { retryOnce } from '@/api/retryOnce';
import { checkUntilSettled } from '@/app/sending/lostRequests';
import { conclude, type Following } from './conclude';
import type { Drawing } from './drawing';
import { DeletionUnsure, NotDeleted } from './failures';
import type { ListRecord } from './listRecords';
import { type IsWanted, placeAmong, readArguments, recordNamed, send, storedName, withIndex } from './requests';
import { enqueueOnceFree, importInto, timedOutSavesOver } from './saveBlockers';
import { saveReliably, writeOf } from './saveReliably';
import { enqueueSave, nextTick, type Sent } from './saves';
import { isClosedByUser } from './sheetOpening';
import { lookUp, onClear } from './stores';
import { type FilingRequest, Unreachable } from './transport';
import { copy, lastSegment } from './tree';
import type { Component, MutationCall, Row } from './types';

export const checkingDeletion = 'We are checking whether this entry was deleted.';

export const waitingDeletion =
  'An earlier change may still be on its way. This entry will be deleted right after it, as long as the app stays open.';

/** Composes a mutation from its arguments; those that hold a record fill the argument that takes one. */
export function composeCall(drawing: Drawing, call: MutationCall, row?: Row, returnValue = call.returnValue) {
  const name = storedName(drawing, call.name);
  const values = copy(readArguments(drawing, call.arguments, row));
  const files: NonNullable<FilingRequest['files']> = {};
  for (const file of call.files ?? []) {
    const read = (key: string) => String(lookUp(drawing.store, key, row) ?? '');
    files[file.argName] = { uri: read(file.uri), name: read(file.name), type: read(file.type) };
    values[file.argName] = null;
  }
  const named = (call.arguments ?? []).map(([key]) => values[lastSegment(key)]);
  const sent = named.find((value) => typeof value === 'object' && value !== null);
  const record = recordNamed(drawing, call.arguments);
  const request = (): FilingRequest => {
    const composed = drawing.page.host.schema.mutation(name, withIndex(values, record), sent, returnValue);
    return call.files ? { ...composed, files } : composed;
  };
  const ask = () => send(drawing, name, request());
  const { keptIn } = call;
  const content = keptIn && { [keptIn.child]: values[lastSegment(keptIn.argument)] };
  return { name, record, request, ask, write: content && writeOf(drawing, { root: keptIn.record, content }, ask) };
}

/**
 * Deletes a record once. After a lost answer, its list is read until it shows whether the record is gone. The server
 * may still delete it after a gateway timeout, and until that is known, the places of other records are uncertain.
 */
async function deleteRecord(drawing: Drawing, record: ListRecord, ask: () => Promise<unknown>): Promise<void> {
  const { list, page } = drawing;
  // The server does not have it: the form just closes, and saves that still wait do not create it.
  if (!record.mayBeStored) return record.markGone();
  if (!list) return;
  const isAsked = record.countBefore !== undefined;
  const before = record.countBefore ?? (await placeAmong(record, list, page));
  // It was deleted on another device, or never reached the server.
  if (record.index === null || record.isNew) return;
  const hasGone = async () => {
    const rows = await page.reader.readList(list);
    if (record.hasGoneFrom(rows, before)) return true;
    // The next attempt needs its current index.
    record.findIn(rows);
    return false;
  };
  if (!isAsked || !(await hasGone())) {
    record.countBefore = before;
    const sentAt = Date.now();
    try {
      await ask();
    } catch (error) {
      if (!(error instanceof Unreachable)) throw error;
      drawing.tell(checkingDeletion, record);
      const isGone = await checkUntilSettled(hasGone, sentAt)
        .catch(() => {
          throw new DeletionUnsure();
        })
        .finally(() => page.host.dismissToast(record));
      if (!isGone) throw new NotDeleted();
    }
  }
  record.noteDeleted();
}

interface Asker {
  sent: Sent;
  isWanted: IsWanted;
}

interface UnderWay {
  work: Promise<unknown>;
  askers: Asker[];
}

/** Running mutations by their requests. The same mutation from another page waits for the same answer. */
const underWay = new Map<string, UnderWay>();
onClear(() => underWay.clear());

function once(requests: FilingRequest[], asker: Asker, work: (isWanted: IsWanted) => Promise<unknown>) {
  const key = JSON.stringify(requests);
  const running = underWay.get(key);
  if (running) {
    for (const { sent } of running.askers) sent.isRepeated = true;
    running.askers.push(asker);
    return running.work;
  }
  const askers = [asker];
  const started = { askers, work: work(() => askers.some(({ isWanted }) => isWanted())) };
  underWay.set(key, started);
  const end = () => {
    if (underWay.get(key) === started) underWay.delete(key);
  };
  started.work.then(end, end);
  return started.work;
}

async function sendAll(drawing: Drawing, calls: ReturnType<typeof composeCall>[], isWanted?: IsWanted): Promise<void> {
  for (const { record, ask, write } of calls) {
    if (record) await deleteRecord(drawing, record, ask);
    else await (write ? saveReliably(write, ask, isWanted) : retryOnce(ask, isWanted));
  }
}

export function runMutation(
  drawing: Drawing,
  component: Component,
  action: Following & { mutations: MutationCall | MutationCall[] },
): Promise<boolean> {
  const calls = [action.mutations].flat();
  // A canvas may write `onResult` and `onError` beside the mutation or into it.
  const lists = { ...(calls[0] as Following), ...action };
  const sent: Sent = { at: nextTick(), opening: drawing.sheets.around(component) };
  let work: Promise<unknown>;
  try {
    const composed = calls.map((call) => composeCall(drawing, call, component.row));
    const isDeletion = composed.some(({ record }) => record);
    // The server finds a record by its place, so a deletion waits for everything else that still changes the list.
    const obstacle = () =>
      (drawing.list && importInto(drawing.list.all)) ??
      composed.map(({ record }) => (record?.list ? timedOutSavesOver(record.list) : undefined)).find(Boolean);
    const startDeletion = () =>
      enqueueOnceFree(obstacle, () => sendAll(drawing, composed), {
        onWait: () => drawing.tell(waitingDeletion),
        deletes: true,
      });
    // The request of a deletion depends on the record's place when its turn comes, so no other page can share it.
    work = isDeletion
      ? startDeletion()
      : once(
          composed.map(({ request }) => request()),
          { sent, isWanted: () => !(lists.isPreparation && isClosedByUser(sent.opening, component)) },
          (isWanted) => enqueueSave(() => sendAll(drawing, composed, isWanted)),
        );
  } catch (error) {
    work = Promise.reject(error);
  }
  return conclude(drawing, component, lists, work, sent);
}
