import { lookUntilSettled } from '@/app/onceSender';
import { noteChange } from './changes';
import { findComponent } from './components';
import type { Drawing } from './drawing';
import { DeletionUnsure, failedSave, isToast, NotDeleted, reasonOf, withReason } from './failures';
import { isAsRead, type Known } from './known';
import { lateChange } from './lateChanges';
import { noteHeard, type Storing } from './lateSaves';
import { type ListRecord, RecordGone } from './listRecords';
import { endOfArrivals, endOfEntries, endOfStrays, inTurnOnceFree, noteStray } from './obstacles';
import { isTakenBack } from './openings';
import type { Page } from './page';
import { inTurn, moment, noteSaved, type Save, type Sent } from './saves';
import type { RecordList, Values } from './schema';
import { DataDictionary, lookUp, onClear, placeOf } from './stores';
import { type FilingRequest, Unreachable } from './transport';
import { copy, isWithin, lastSegment, valueAt } from './tree';
import type { Action, ActionOf, Argument, Component, Key, MutationCall, Row, SaveMutation } from './types';

export const checkingDeletion = 'We are checking whether this entry was deleted.';

export const waitingDeletion =
  'An earlier change may still be on its way. This entry will be deleted right after it, also if you go on.';

export const waitingEntry =
  'Other details are still on their way into your tax return. This entry will be saved right after them, also if you go on.';

/** Everything global, and the arguments named; the schema lets through what the field declares. */
export function readArguments(drawing: Drawing, named: readonly Argument[] = [], row?: Row): Values {
  const values: Values = DataDictionary.global.entries();
  for (const [key, store] of named) {
    values[lastSegment(key)] = lookUp(drawing.store, key, row, store);
  }
  return values;
}

/** The record that a request names by its "index". */
function recordNamed(drawing: Drawing, named: readonly Argument[] = []): ListRecord | undefined {
  if (!named.some(([key]) => key === 'index')) return undefined;
  const { record } = drawing.store.passed;
  if (!record) throw new Error('Nobody has said which record is meant');
  return record;
}

/** Another record may go while a request waits for its turn, so the place is filled in when it leaves. */
const placed = (values: Values, record?: ListRecord): Values => (record ? { ...values, index: record.known } : values);

export function storedName(drawing: Drawing, name: string): string {
  const stored = lookUp(drawing.store, name);
  return typeof stored === 'string' && stored ? stored : name;
}

const pickedNodes = (nodes: NonNullable<SaveMutation['nodesToPick']>) =>
  nodes.map((node) => (typeof node === 'string' ? node : node[0]));

/** Names the record that is meant. */
const ID = 'id';

/**
 * The record below the root, or the picked children that the store holds. Only what was changed here goes out: the rest
 * may be newer, by another page or another device.
 */
function readRecord(drawing: Drawing, { nodesToPick }: SaveMutation, root: string, record?: ListRecord): Values {
  const { store, known } = drawing;
  const whole = store.get(root);
  // A list goes as a whole.
  if (Array.isArray(whole)) return copy(whole) as unknown as Values;
  // A record that has an id by now always goes by it, or it would be entered twice.
  const own = store.get(`${root}.${ID}`) ? [ID] : [];
  const names = nodesToPick ? [...new Set([...own, ...pickedNodes(nodesToPick)])] : Object.keys(whole ?? {});
  const held = names.map((node) => [node, copy(store.get(`${root}.${node}`))] as const);
  const about = record ?? store.get(`${root}.${ID}`) ?? undefined;
  const isOld = (node: Key, value: unknown) => {
    const key = `${root}.${node}`;
    return node !== ID && known.isAsRead(key, value) && !drawing.hasUnsaved(key, about);
  };
  return Object.fromEntries(held.filter(([node, value]) => value !== undefined && !isOld(node, value)));
}

async function send(drawing: Drawing, name: string, request: FilingRequest): Promise<unknown> {
  const answer = (await drawing.page.host.send(request))[name];
  if ((answer as { success?: boolean } | null)?.success === false) throw new Error(`"${name}" was refused`);
  return answer;
}

/** Whether somebody still waits for what comes of a request. */
type IsWanted = () => boolean;

/**
 * Once more after a lost answer, for what may be done twice: so the user learns what stands. Whatever is newer waits for
 * its turn meanwhile.
 */
export async function surely<T>(ask: () => Promise<T>, isWanted: IsWanted = () => true): Promise<T> {
  try {
    return await ask();
  } catch (error) {
    if (!(error instanceof Unreachable) || !isWanted()) throw error;
    return ask();
  }
}

const wordsOf = (actions: Action[] = []) =>
  actions.filter(isToast).flatMap((toast) => (toast.condition ? [] : [String(toast.functionArguments?.[0] ?? '')]));

/** Whoever has left the page reads what it would have said. */
function sayAll(drawing: Drawing, actions?: Action[]): void {
  for (const text of wordsOf(actions)) drawing.tell(text);
}

/** Whoever pressed again reads no more that it failed, once that went well. */
function endComplaint(drawing: Drawing, sentAt: number): void {
  const { complaint } = drawing;
  if (!complaint || complaint.at > sentAt) return;
  drawing.complaint = undefined;
  drawing.page.host.takeBackToasts(complaint.texts);
}

interface Following {
  onResult?: Action[];
  onError?: Action[];
  isPreparation?: boolean;
}

/** What follows a save or mutation; a failure never goes by in silence, even when its canvas has gone. */
async function conclude(
  drawing: Drawing,
  component: Component,
  lists: Following,
  work: Promise<unknown>,
  sent: Sent,
): Promise<boolean> {
  // Whatever asked for the save is busy until the answer is there, and free again for what follows it.
  drawing.hold(component);
  const answer = work.finally(() => drawing.release(component));
  if (!lists.isPreparation) noteChange(drawing, answer);
  try {
    await answer;
  } catch (error) {
    drawing.page.report(error, 'A save failed');
    if (lists.isPreparation && isTakenBack(sent.opening, component)) return false;
    const onError = lists.onError && withReason(lists.onError, error);
    const reason = reasonOf(error) ?? failedSave;
    drawing.complaint = { texts: onError ? wordsOf(onError) : [reason], at: moment() };
    if (onError && drawing.isCurrent) await drawing.run(component, onError, sent);
    else drawing.tell(reason);
    return false;
  }
  endComplaint(drawing, sent.at);
  if (!drawing.isOnView) lateChange.notifyChanged('page');
  if (lists.isPreparation && isTakenBack(sent.opening, component)) return false;
  if (lists.onResult && drawing.isCurrent) await drawing.run(component, lists.onResult, sent);
  else sayAll(drawing, lists.onResult);
  return true;
}

/**
 * Nobody knows whether a new record was entered, and the user has corrected it since. The same text is entered once: sent
 * again, it tells the id by which the correction goes.
 */
async function settleFormer(drawing: Drawing, name: string, root: Key, content: Values): Promise<void> {
  const former = drawing.unheard.get(name);
  if (!former) return;
  const answer = (await surely(() => noteStray(root, () => send(drawing, name, former)))) as Values | null;
  drawing.unheard.delete(name);
  if (answer?.[ID]) content[ID] = answer[ID];
  await endOfStrays(root);
}

const changedElsewhere = (sent: object, newer: unknown, isUntouched: (field: string) => boolean): Values =>
  Object.fromEntries(
    Object.entries(sent).flatMap(([field, value]) => {
      const now = valueAt(newer, field);
      return now === undefined || isAsRead(now, value) || !isUntouched(field) ? [] : [[field, now]];
    }),
  );

/**
 * Lists, and records within the record, go as a whole. Another page or device may have changed one that was changed on
 * this page too, and this one may not have caught up yet.
 */
async function joinNested(
  drawing: Drawing,
  known: Known,
  { root, content, record }: Pick<Storing, 'root' | 'content' | 'record'>,
): Promise<void> {
  const { page, definition, store } = drawing;
  const nested = Object.entries(content).filter((entry): entry is [string, object] => {
    const [name, sent] = entry;
    return Array.isArray(sent) || (sent instanceof Object && known.has(`${root}.${name}`));
  });
  if (!nested.length || record?.index === null) return;
  const keyOf = (name: string) => `${root}.${name}`;
  const keys = nested.map(([name]) => keyOf(name));
  const answer = await surely(() => page.readBelow(definition, keys));
  for (const [name, sent] of nested) {
    const key = keyOf(name);
    const newer = valueAt(answer, key);
    if (Array.isArray(sent)) {
      if (!Array.isArray(newer)) continue;
      content[name] = known.joined(key, sent, newer);
      const held = store.get(key);
      if (drawing.isCurrent && Array.isArray(held)) store.set(key, known.joined(key, held, newer));
    } else if (!drawing.hasTyped(key)) {
      const changed = changedElsewhere(sent, newer, (field) => {
        const about = record ?? content[ID] ?? undefined;
        return known.isAsRead(`${key}.${field}`, valueAt(sent, field)) && !drawing.hasUnsaved(`${key}.${field}`, about);
      });
      content[name] = { ...sent, ...changed };
      if (drawing.isCurrent)
        for (const [field, now] of Object.entries(changed)) store.set(`${key}.${field}`, copy(now));
    }
  }
}

/** Whether a record that goes by its id was deleted elsewhere. Nobody knows while the server can't be asked. */
async function isDeleted({ page, definition }: Drawing, root: string): Promise<boolean> {
  const answer = await page.readBelow(definition, [root]).catch(() => undefined);
  return Boolean(answer) && !valueAt(answer, root);
}

/** Finds the place of a record as the list stands now; gives the list's length. */
async function placeAmong(
  record: ListRecord,
  list: RecordList,
  page: Page,
  name?: readonly [field: string, value: unknown],
): Promise<number> {
  const rows = await surely(() => page.readList(list));
  if (record.isNew) {
    if (!record.hasArrived(rows) && !(name && record.hasComeIn(rows, ...name))) record.goBehind(rows.length);
    record.noteList(rows);
  } else record.findIn(rows);
  return rows.length;
}

/** So that no earlier save of the same, which the server carries out late, outlasts it. */
async function storeLastingly(storing: Storing, ask: () => Promise<unknown>, isWanted?: IsWanted): Promise<unknown> {
  const attempt = () =>
    ask().catch((error) => {
      if (error instanceof Unreachable) noteHeard(storing, false);
      throw error;
    });
  const answer = await surely(attempt, isWanted);
  noteHeard(storing, true);
  return answer;
}

/** What a save has to wait for: one of both would be written over the other. */
const obstacleTo = ({ root, record }: Pick<Storing, 'root' | 'record'>) =>
  endOfArrivals(root) ?? (record?.isNew ? endOfEntries(record) : undefined);

/** How the same record is read and saved once more when its page has gone. */
function storingOf(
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

const savesOf = (actions: Action[] = []) =>
  actions.filter((action): action is ActionOf<'SaveAction'> => action.actionType === 'SaveAction');

/** Sends the values as they are now. */
export function save(
  drawing: Drawing,
  component: Component,
  action: { mutations: SaveMutation[]; onResult?: Action[]; onError?: Action[] },
): Save {
  const sentAt = moment();
  const { row } = component;
  drawing.emptyTotals();
  const compose = (mutation: SaveMutation) => {
    const name = storedName(drawing, mutation.name);
    const root = placeOf(mutation.rootNode, row);
    const values = copy(readArguments(drawing, mutation.extraArguments, row));
    const record = recordNamed(drawing, mutation.extraArguments);
    const content = readRecord(drawing, mutation, root, record);
    const nodes = Object.keys(content).map((child) => `${root}.${child}`);
    const request = (sent = content) => {
      return drawing.page.host.schema.mutation(name, placed(values, record), sent, mutation.returnValue);
    };
    const known = drawing.known.asOfNow();
    drawing.knownInTurn.add(known);
    return { name, root, nodes, content, known, record, request, returnValue: mutation.returnValue };
  };
  let work: Promise<unknown>;
  try {
    const requests = action.mutations.map(compose);
    const obstacle = () => requests.map(obstacleTo).find(Boolean);
    const store = async () => {
      for (const { name, root, nodes, content, known, record, request, returnValue } of requests) {
        const { list, page, knownInTurn } = drawing;
        knownInTurn.delete(known);
        const asComposed = { ...content };
        const isEntered = !record && returnValue === ID && !content[ID];
        // What enters a record and comes late would enter it again once it was changed or deleted.
        if (!isEntered) await endOfStrays(root);
        // Others may have been entered, brought in or deleted since the form was opened, also on another device.
        const { namedBy } = drawing.definition;
        if (record && list) await placeAmong(record, list, page, namedBy ? [namedBy, content[namedBy]] : undefined);
        if (!record?.isNew) await joinNested(drawing, known, { root, content, record });
        if (isEntered) await settleFormer(drawing, name, root, content);
        const own = request();
        const storing = storingOf(drawing, { root, content, record }, (sent) => send(drawing, name, request(sent)));
        const family = record?.list ?? (isEntered ? root : undefined);
        const sendOwn = () => send(drawing, name, own);
        const entry = record?.isNew ? record : undefined;
        const ask = family ? () => noteStray(family, sendOwn, entry) : sendOwn;
        const answer = await storeLastingly(storing, ask).catch(async (error) => {
          if (content[ID] && !(error instanceof Unreachable) && (await isDeleted(drawing, root))) {
            throw new RecordGone('The record was deleted');
          }
          if (error instanceof Unreachable) drawing.noteUnsure(nodes);
          if (error instanceof Unreachable) record?.noteUnheard(content);
          if (isEntered && error instanceof Unreachable) drawing.unheard.set(name, own);
          throw error;
        });
        record?.noteTaken(content);
        noteSaved(nodes, sentAt, record ?? content[ID] ?? undefined);
        drawing.known.noteTaken(root, content);
        for (const later of knownInTurn) later.noteTaken(root, asComposed);
        if (returnValue && drawing.isCurrent) drawing.keepTyped(sentAt, () => drawing.store.merge(root, answer));
      }
    };
    work = inTurnOnceFree(obstacle, store, { onWait: () => drawing.tell(waitingEntry) });
  } catch (error) {
    work = Promise.reject(error);
  }
  const sends = (key: string) =>
    action.mutations.some(({ rootNode, nodesToPick }) => {
      const root = placeOf(rootNode, row);
      return nodesToPick
        ? pickedNodes(nodesToPick).some((node) => isWithin(key, `${root}.${node}`))
        : isWithin(key, root);
    });
  const own = {
    isOutdated: () => drawing.isCurrent && drawing.typedSince(sentAt).some(sends),
    again: () => save(drawing, component, { mutations: action.mutations, onError: action.onError }),
  };
  const opening = drawing.openingAround(component);
  const answered: Sent = { at: sentAt, opening, save: { ...own, taken: Promise.resolve(true) } };
  return { ...own, taken: conclude(drawing, component, action, work, answered) };
}

/** The button at the foot of a form saves all its tabs, also those that were left by a tap with something typed. */
export function saveLeftTabs({ leftTabs }: Drawing): Save[] {
  const tabs = [...leftTabs];
  leftTabs.clear();
  return tabs.flatMap(([name, tab]) => {
    const button = findComponent(tab.canvas, ({ isfooter, actions }) => Boolean(isfooter && savesOf(actions).length));
    return savesOf(button?.actions).flatMap(({ mutations }) => {
      const isTyped = ({ rootNode, extraArguments }: SaveMutation) =>
        tab.hasUnsaved(rootNode, recordNamed(tab, extraArguments));
      if (!button || !mutations.some(isTyped)) return [];
      const own = save(tab, button, { mutations });
      void own.taken.then((isTaken) => isTaken || leftTabs.set(name, tab));
      return own;
    });
  });
}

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
    const composed = drawing.page.host.schema.mutation(name, placed(values, record), sent, returnValue);
    return call.files ? { ...composed, files } : composed;
  };
  const ask = () => send(drawing, name, request());
  const { keptIn } = call;
  const content = keptIn && { [keptIn.child]: values[lastSegment(keptIn.argument)] };
  return { name, record, request, ask, storing: content && storingOf(drawing, { root: keptIn.record, content }, ask) };
}

/**
 * Deletes a record once. After a lost answer its list tells whether it went: until then nobody knows which record
 * stands at which place, and the server may be at work when a gateway has given up.
 */
async function deleteRecord(drawing: Drawing, record: ListRecord, ask: () => Promise<unknown>): Promise<void> {
  const { list, page } = drawing;
  // Nothing is stored of it: the form just closes, and no save that still waits enters it.
  if (!record.mayBeStored) return record.drop();
  if (!list) return;
  const isAsked = record.countBefore !== undefined;
  const before = record.countBefore ?? (await placeAmong(record, list, page));
  // It was deleted on another device, or has never arrived.
  if (record.index === null || record.isNew) return;
  const hasGone = async () => (await page.readList(list)).length < before;
  if (!isAsked || !(await hasGone())) {
    record.countBefore = before;
    const sentAt = Date.now();
    try {
      await ask();
    } catch (error) {
      if (!(error instanceof Unreachable)) throw error;
      drawing.tell(checkingDeletion);
      const isGone = await lookUntilSettled(hasGone, sentAt)
        .catch(() => {
          throw new DeletionUnsure();
        })
        .finally(() => page.host.takeBackToasts([checkingDeletion]));
      if (!isGone) throw new NotDeleted();
    }
  }
  record.noteDeleted();
}

interface UnderWay {
  work: Promise<unknown>;
  askers: IsWanted[];
}

/** Mutations under way, by what they say: whoever asks for the same from another page waits for the same answer. */
const underWay = new Map<string, UnderWay>();
onClear(() => underWay.clear());

function once(requests: FilingRequest[], asker: IsWanted, work: (isWanted: IsWanted) => Promise<unknown>) {
  const key = JSON.stringify(requests);
  const running = underWay.get(key);
  if (running) {
    running.askers.push(asker);
    return running.work;
  }
  const askers = [asker];
  const own = { askers, work: work(() => askers.some((isWanted) => isWanted())) };
  underWay.set(key, own);
  const end = () => {
    if (underWay.get(key) === own) underWay.delete(key);
  };
  own.work.then(end, end);
  return own.work;
}

async function sendAll(drawing: Drawing, calls: ReturnType<typeof composeCall>[], isWanted?: IsWanted): Promise<void> {
  for (const { record, ask, storing } of calls) {
    if (record) await deleteRecord(drawing, record, ask);
    else await (storing ? storeLastingly(storing, ask, isWanted) : surely(ask, isWanted));
  }
}

export function runMutation(
  drawing: Drawing,
  component: Component,
  action: Following & { mutations: MutationCall | MutationCall[] },
): Promise<boolean> {
  const calls = [action.mutations].flat();
  // A canvas may write the lists beside the mutation or into it.
  const lists = { ...(calls[0] as Following), ...action };
  const sent: Sent = { at: moment(), opening: drawing.openingAround(component) };
  let work: Promise<unknown>;
  try {
    const composed = calls.map((call) => composeCall(drawing, call, component.row));
    const isDeletion = composed.some(({ record }) => record);
    // The server goes by places: what else changes the list must find them as they were, and be over when it is counted.
    const obstacle = () =>
      (drawing.list && endOfArrivals(drawing.list.all)) ??
      composed.map(({ record }) => (record?.list ? endOfStrays(record.list) : undefined)).find(Boolean);
    const startDeletion = () =>
      inTurnOnceFree(obstacle, () => sendAll(drawing, composed), {
        onWait: () => drawing.tell(waitingDeletion),
        deletes: true,
      });
    // What a deletion says depends on its turn; no other page reads its record before it has ended.
    work = isDeletion
      ? startDeletion()
      : once(
          composed.map(({ request }) => request()),
          () => !(lists.isPreparation && isTakenBack(sent.opening, component)),
          (isWanted) => inTurn(() => sendAll(drawing, composed, isWanted)),
        );
  } catch (error) {
    work = Promise.reject(error);
  }
  return conclude(drawing, component, lists, work, sent);
}
