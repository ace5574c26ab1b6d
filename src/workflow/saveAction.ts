import { isBlankRecord } from './canvasFacts';
import { findComponent } from './components';
import { conclude } from './conclude';
import type { Drawing } from './drawing';
import { type Saved, saveReliably, writeOf } from './lateSaves';
import { type ListRecord, RecordGone } from './listRecords';
import { ID, placeAmong, readArguments, recordNamed, retryLostAnswer, send, storedName, withIndex } from './requests';
import { enqueueOnceFree, importsOver, lateEntriesOver, lateWritesOver, trackLateWrite } from './saveBlockers';
import { nextTick, noteNodesSaved, type Save, type Sent } from './saves';
import type { Values } from './schema';
import { isSameValue, type ServerState } from './serverState';
import { placeOf } from './stores';
import { Unreachable } from './transport';
import { copy, isWithin, valueAt } from './tree';
import type { Action, ActionOf, Component, Key, Row, SaveMutation } from './types';

export const waitingEntry =
  'Other details are still on their way into your tax return. This entry will be saved right after them, also if you go on.';

const pickedNodes = (nodes: NonNullable<SaveMutation['nodesToPick']>) =>
  nodes.map((node) => (typeof node === 'string' ? node : node[0]));

/**
 * The record below the root, or the picked children that the store holds. Only what was changed here goes out: the rest
 * may be newer, by another page or another device.
 */
function readRecord(drawing: Drawing, { nodesToPick }: SaveMutation, root: string, record?: ListRecord): Values {
  const { store, serverState } = drawing;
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
    return node !== ID && serverState.isUnchanged(key, value) && !drawing.typed.hasUnsaved(key, about);
  };
  return Object.fromEntries(held.filter(([node, value]) => value !== undefined && !isOld(node, value)));
}

/**
 * Nobody knows whether a new record was entered, and the user has corrected it since. The same text is entered once:
 * sent again, it tells the id by which the correction goes.
 */
async function settleFormer(drawing: Drawing, name: string, root: Key, content: Values): Promise<void> {
  const former = drawing.unacknowledged.get(name);
  if (!former) return;
  const answer = (await retryLostAnswer(() =>
    trackLateWrite(root, () => send(drawing, name, former)),
  )) as Values | null;
  drawing.unacknowledged.delete(name);
  if (answer?.[ID]) content[ID] = answer[ID];
  await lateWritesOver(root);
}

const changedElsewhere = (sent: object, newer: unknown, isUntouched: (field: string) => boolean): Values =>
  Object.fromEntries(
    Object.entries(sent).flatMap(([field, value]) => {
      const now = valueAt(newer, field);
      return now === undefined || isSameValue(now, value) || !isUntouched(field) ? [] : [[field, now]];
    }),
  );

/**
 * Lists, and records within the record, go as a whole. Another page or device may have changed one that was changed on
 * this page too, and this one may not have caught up yet.
 */
async function joinNested(drawing: Drawing, known: ServerState, { root, content, record }: Saved): Promise<void> {
  const { page, definition, store } = drawing;
  const nested = Object.entries(content).filter((entry): entry is [string, object] => entry[1] instanceof Object);
  if (!nested.length || record?.index === null) return;
  const keyOf = (name: string) => `${root}.${name}`;
  const keys = nested.map(([name]) => keyOf(name));
  const answer = await retryLostAnswer(() => page.readBelow(definition, keys));
  for (const [name, sent] of nested) {
    const key = keyOf(name);
    const newer = valueAt(answer, key);
    if (Array.isArray(sent)) {
      if (!Array.isArray(newer)) continue;
      content[name] = known.merged(key, sent, newer);
      const held = store.get(key);
      if (drawing.isCurrent && Array.isArray(held)) store.set(key, known.merged(key, held, newer));
    } else if (!drawing.typed.has(key)) {
      const changed = changedElsewhere(sent, newer, (field) => {
        const about = record ?? content[ID] ?? undefined;
        return (
          known.isUnchanged(`${key}.${field}`, valueAt(sent, field)) &&
          !drawing.typed.hasUnsaved(`${key}.${field}`, about)
        );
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

/** What a save has to wait for: one of both would be written over the other. */
const obstacleTo = ({ root, record }: Pick<Saved, 'root' | 'record'>) =>
  importsOver(root) ?? (record?.isNew ? lateEntriesOver(record) : undefined);

/** One record to save, as it is when the save is asked for. */
function compose(drawing: Drawing, mutation: SaveMutation, row: Row | undefined) {
  const { returnValue } = mutation;
  const name = storedName(drawing, mutation.name);
  const root = placeOf(mutation.rootNode, row);
  const values = copy(readArguments(drawing, mutation.extraArguments, row));
  const record = recordNamed(drawing, mutation.extraArguments);
  const content = readRecord(drawing, mutation, root, record);
  const nodes = Object.keys(content).map((child) => `${root}.${child}`);
  const request = (sent = content) =>
    drawing.page.host.schema.mutation(name, withIndex(values, record), sent, returnValue);
  const known = drawing.serverState.snapshot();
  drawing.queuedStates.add(known);
  return { name, root, nodes, content, known, record, request, returnValue };
}

/** Sends it, now that its turn has come. */
async function store(drawing: Drawing, composed: ReturnType<typeof compose>, sentAt: number): Promise<void> {
  const { name, root, nodes, content, known, record, request, returnValue } = composed;
  const { list, page, queuedStates } = drawing;
  queuedStates.delete(known);
  // Whoever goes on from a form that they have left blank has entered nothing.
  if (record && !record.mayBeStored && isBlankRecord(drawing.definition, root, content)) return;
  const asComposed = { ...content };
  const isEntered = !record && returnValue === ID && !content[ID];
  // What enters a record and comes late would enter it again once it was changed or deleted.
  if (!isEntered) await lateWritesOver(root);
  // Others may have been entered, brought in or deleted since the form was opened, also on another device.
  const names = [drawing.definition.namedBy ?? []].flat();
  if (record && list) await placeAmong(record, list, page, { names, content });
  if (!record?.isNew) await joinNested(drawing, known, { root, content, record });
  if (isEntered) await settleFormer(drawing, name, root, content);
  const own = request();
  const write = writeOf(drawing, { root, content, record }, (sent) => send(drawing, name, request(sent)));
  const family = record?.list ?? (isEntered ? root : undefined);
  const sendOwn = () => send(drawing, name, own);
  const entry = record?.isNew ? record : undefined;
  const ask = family ? () => trackLateWrite(family, sendOwn, entry) : sendOwn;
  const answer = await saveReliably(write, ask).catch(async (error) => {
    if (error instanceof Unreachable) {
      // Nobody knows whether the server has taken these: they go with the next save, whatever they are by then.
      drawing.typed.note(...nodes);
      drawing.serverState.noteUnacknowledged(root, content);
      record?.noteUnacknowledged(content);
      if (isEntered) drawing.unacknowledged.set(name, own);
    } else if (content[ID] && (await isDeleted(drawing, root))) throw new RecordGone('The record was deleted');
    throw error;
  });
  record?.noteStored(content);
  noteNodesSaved(nodes, sentAt, record ?? content[ID] ?? undefined);
  drawing.serverState.noteStored(root, content);
  for (const later of queuedStates) later.noteStored(root, asComposed);
  if (returnValue && drawing.isCurrent) drawing.typed.keep(sentAt, () => drawing.store.merge(root, answer));
}

/** Whether a save of this sends what stands at the key. */
function sends({ rootNode, nodesToPick }: SaveMutation, key: Key, row: Row | undefined): boolean {
  const root = placeOf(rootNode, row);
  if (!nodesToPick) return isWithin(key, root);
  return pickedNodes(nodesToPick).some((node) => isWithin(key, `${root}.${node}`));
}

/** Sends the values as they are now. */
export function save(
  drawing: Drawing,
  component: Component,
  action: { mutations: SaveMutation[]; onResult?: Action[]; onError?: Action[] },
): Save {
  const sentAt = nextTick();
  const { row } = component;
  const { mutations, onError } = action;
  let work: Promise<unknown>;
  try {
    const composed = mutations.map((mutation) => compose(drawing, mutation, row));
    const obstacle = () => composed.map(obstacleTo).find(Boolean);
    const storeAll = async () => {
      for (const each of composed) await store(drawing, each, sentAt);
    };
    work = enqueueOnceFree(obstacle, storeAll, { onWait: () => drawing.tell(waitingEntry) });
  } catch (error) {
    work = Promise.reject(error);
  }
  const isSent = (key: Key) => mutations.some((mutation) => sends(mutation, key, row));
  const own = {
    isOutdated: () => drawing.isCurrent && drawing.typed.since(sentAt).some(isSent),
    again: () => save(drawing, component, { mutations, onError }),
  };
  const opening = drawing.sheets.around(component);
  const answered: Sent = { at: sentAt, opening, save: { ...own, taken: Promise.resolve(true) } };
  return { ...own, taken: conclude(drawing, component, action, work, answered) };
}

const savesOf = (actions: Action[] = []) =>
  actions.filter((action): action is ActionOf<'SaveAction'> => action.actionType === 'SaveAction');

/** The button at the foot of a form saves all its tabs, also those that were left by a tap with something typed. */
export function saveLeftTabs({ leftTabs }: Drawing): Save[] {
  const tabs = [...leftTabs];
  leftTabs.clear();
  return tabs.flatMap(([name, tab]) => {
    const button = findComponent(tab.canvas, ({ isfooter, actions }) => Boolean(isfooter && savesOf(actions).length));
    return savesOf(button?.actions).flatMap(({ mutations }) => {
      const isTyped = ({ rootNode, extraArguments }: SaveMutation) =>
        tab.typed.hasUnsaved(rootNode, recordNamed(tab, extraArguments));
      if (!button || !mutations.some(isTyped)) return [];
      const own = save(tab, button, { mutations });
      void own.taken.then((isTaken) => isTaken || leftTabs.set(name, tab));
      return own;
    });
  });
}
