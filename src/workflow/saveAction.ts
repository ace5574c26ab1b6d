import { retryOnce } from '@/api/retryOnce';
import { hasSleptSince } from '@/services/freshness';
import { valueAt } from '@/services/valueAt';
import { isBlankRecord } from './canvasFacts';
import { findComponent } from './components';
import { conclude } from './conclude';
import type { Drawing } from './drawing';
import { recordOf } from './drawingData';
import { ChangedMeanwhile } from './failures';
import { type ListRecord, RecordGone } from './listRecords';
import { Event } from './names';
import { ID, placeAmong, readArguments, recordNamed, send, storedName, withIndex } from './requests';
import { enqueueOnceFree, importInto, timedOutEntriesOver, timedOutSavesOver, trackTimedOutSave } from './saveBlockers';
import { type SaveContent, saveReliably, withoutLateSave, writeOf } from './saveReliably';
import { nextTick, noteNodesSaved, type Save, type Sent } from './saves';
import type { Values } from './schema';
import { isSameValue, type ServerState } from './serverState';
import { placeOf } from './stores';
import { Unreachable } from './transport';
import { copy, isWithin } from './tree';
import type { Action, ActionOf, Component, Key, Row, SaveMutation } from './types';

export const waitingEntry =
  'Other details are still on their way into your tax return. This entry will be saved right after them, as long as the app stays open.';

const pickedNodes = (nodes: NonNullable<SaveMutation['nodesToPick']>) =>
  nodes.map((node) => (typeof node === 'string' ? node : node[0]));

/**
 * The values to save: the record below `root`, or the fields that `nodesToPick` names. Only fields that were changed on
 * this page are sent, since another page or device may have changed the rest.
 */
function readRecord(drawing: Drawing, { nodesToPick }: SaveMutation, root: string, record?: ListRecord): Values {
  const { store, serverState } = drawing;
  const whole = store.get(root);
  // A list is sent as a whole.
  if (Array.isArray(whole)) return copy(whole) as unknown as Values;
  // Without its id, the server would create the record a second time.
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
 * For a new record whose creation got no response, and that the user has corrected since. The server creates a record
 * with the same values only once, so the first request is sent again to learn the id for the correction.
 */
async function settleFormer(drawing: Drawing, name: string, root: Key, content: Values): Promise<void> {
  const former = drawing.unacknowledged.get(name);
  if (!former) return;
  const answer = await retryOnce(() => trackTimedOutSave(root, () => send(drawing, name, former))).catch((error) => {
    // If the server refuses these values, it has not stored them.
    if (error instanceof Unreachable) throw error;
  });
  drawing.unacknowledged.delete(name);
  const id = valueAt(answer, ID);
  if (id) content[ID] = id;
  await timedOutSavesOver(root);
}

const changedElsewhere = (sent: object, newer: unknown, isUntouched: (field: string) => boolean): Values =>
  Object.fromEntries(
    Object.entries(sent).flatMap(([field, value]) => {
      const now = valueAt(newer, field);
      return now === undefined || isSameValue(now, value) || !isUntouched(field) ? [] : [[field, now]];
    }),
  );

/**
 * Merges nested lists and records with the server's current ones before they are sent. They are sent as a whole, and
 * would otherwise overwrite changes from another page or device.
 */
async function joinNested(drawing: Drawing, known: ServerState, { root, content, record }: SaveContent): Promise<void> {
  const { page, facts, store } = drawing;
  const nested = Object.entries(content).filter((entry): entry is [string, object] => entry[1] instanceof Object);
  if (!nested.length || record?.index === null) return;
  const keyOf = (name: string) => `${root}.${name}`;
  const keys = nested.map(([name]) => keyOf(name));
  const answer = await retryOnce(() => page.reader.readBelow(facts, keys));
  for (const [name, sent] of nested) {
    const key = keyOf(name);
    const newer = withoutLateSave({ root, content, record }, name, valueAt(answer, key));
    if (Array.isArray(sent)) {
      if (!Array.isArray(newer)) continue;
      content[name] = known.merged(key, sent, newer);
      const held = store.get(key);
      if (!drawing.isCurrent || !Array.isArray(held)) continue;
      store.set(key, drawing.serverState.merged(key, held, newer));
      drawing.serverState.noteStored(root, { [name]: newer });
    } else if (!drawing.typed.has(key)) {
      const changed = changedElsewhere(sent, newer, (field) => {
        const about = record ?? content[ID] ?? undefined;
        return (
          known.isUnchanged(`${key}.${field}`, valueAt(sent, field)) &&
          !drawing.typed.hasUnsaved(`${key}.${field}`, about)
        );
      });
      content[name] = { ...sent, ...changed };
      if (!drawing.isCurrent) continue;
      for (const [field, now] of Object.entries(changed)) {
        store.set(`${key}.${field}`, copy(now));
        drawing.serverState.noteStored(key, { [field]: now });
      }
    }
  }
}

/** While the phone slept, newer values may have been saved. Throws if this save would replace them. */
async function checkNotNewer({ page, facts }: Drawing, known: ServerState, { root, content }: SaveContent) {
  const nodes = Object.keys(content).map((name) => `${root}.${name}`);
  const newer = valueAt(await retryOnce(() => page.reader.readBelow(facts, nodes)), root);
  if (newer && known.hasConflict(root, content, newer)) throw new ChangedMeanwhile('There are newer values');
}

/** Whether a record with an id was deleted elsewhere. False if the server can't be reached. */
async function isDeleted({ page, facts }: Drawing, root: string): Promise<boolean> {
  const answer = await page.reader.readBelow(facts, [root]).catch(() => undefined);
  return Boolean(answer) && !valueAt(answer, root);
}

/** The request that this save must wait for, since one would overwrite the other. */
const obstacleTo = ({ root, record }: Pick<SaveContent, 'root' | 'record'>) =>
  importInto(root) ?? (record?.isNew ? timedOutEntriesOver(record) : undefined);

/** Prepares the save of one record with its current values. It may be sent later. */
function compose(drawing: Drawing, mutation: SaveMutation, row: Row | undefined) {
  const { returnValue } = mutation;
  const name = storedName(drawing, mutation.name);
  const root = placeOf(mutation.rootNode, row);
  const values = copy(readArguments(drawing, mutation.extraArguments, row));
  const record = recordNamed(drawing, mutation.extraArguments);
  const content = readRecord(drawing, mutation, root, record);
  const request = (sent = content) =>
    drawing.page.host.schema.mutation(name, withIndex(values, record), sent, returnValue);
  const known = drawing.serverState.snapshot();
  drawing.unsavedStates.add(known);
  return { name, root, content, known, record, request, returnValue, composedAt: Date.now() };
}

/** Sends a prepared save. */
async function sendSave(drawing: Drawing, composed: ReturnType<typeof compose>, sentAt: number): Promise<void> {
  const { name, root, content, known, record, request, returnValue, composedAt } = composed;
  const { list, page, typed } = drawing;
  const isEntered = !record && returnValue === ID && !content[ID];
  // What the user has saved on another page since, such as a hit that they picked, replaces what they had typed here. A
  // new record is sent as a whole: the server recognises it by its values if it gets it twice.
  for (const child of isEntered ? [] : Object.keys(content)) {
    if (child !== ID && typed.isSaved(`${root}.${child}`, record ?? content[ID] ?? undefined)) delete content[child];
  }
  const nodes = Object.keys(content).map((child) => `${root}.${child}`);
  // A blank form creates no record.
  if (record && !record.mayBeStored && isBlankRecord(drawing.definition, root, content)) return;
  const asComposed = { ...content };
  // If the server still carries out an earlier request that creates this record, it would create it a second time.
  if (!isEntered) await timedOutSavesOver(root);
  // Other records may have been added or deleted since the form was opened, which changes the index of this one.
  const names = [drawing.definition.namedBy ?? []].flat();
  if (record && list) await placeAmong(record, list, page, { names, content });
  if (!record?.isNew) await joinNested(drawing, known, { root, content, record });
  if (isEntered) await settleFormer(drawing, name, root, content);
  // Throws if the record was deleted.
  const own = request();
  // A new record replaces no values.
  if (!isEntered && !record?.isNew && hasSleptSince(composedAt)) await checkNotNewer(drawing, known, { root, content });
  const write = writeOf(drawing, { root, content, record }, (sent) => send(drawing, name, request(sent)));
  const family = record?.list ?? (isEntered ? root : undefined);
  /** Set if an attempt got no response. The server may have stored that one, even if it refuses the next. */
  let unanswered: Unreachable | undefined;
  const sendOwn = () =>
    send(drawing, name, own).catch((error) => {
      if (error instanceof Unreachable) unanswered = error;
      throw error;
    });
  const entry = record?.isNew ? record : undefined;
  const ask = family ? () => trackTimedOutSave(family, sendOwn, entry) : sendOwn;
  const answer = await saveReliably(write, ask).catch(async (error) => {
    if (unanswered) {
      // The server may not have stored these fields, so the next save sends them again.
      drawing.typed.note(...nodes);
      drawing.serverState.noteUnacknowledged(root, content);
      record?.noteUnacknowledged(content);
      if (isEntered) drawing.unacknowledged.set(name, own);
    }
    const isRefused = !(error instanceof Unreachable);
    if (isRefused && content[ID] && (await isDeleted(drawing, root))) throw new RecordGone('The record was deleted');
    throw unanswered ?? error;
  });
  record?.noteStored(content);
  noteNodesSaved(nodes, sentAt, record ?? content[ID] ?? undefined);
  drawing.serverState.noteStored(root, content);
  for (const later of drawing.unsavedStates) later.noteStored(root, asComposed);
  if (returnValue && drawing.isCurrent) typed.keep(sentAt, () => drawing.store.merge(root, answer));
}

/** Whether this mutation sends the value of the key. */
function sends({ rootNode, nodesToPick }: SaveMutation, key: Key, row: Row | undefined): boolean {
  const root = placeOf(rootNode, row);
  if (!nodesToPick) return isWithin(key, root);
  return pickedNodes(nodesToPick).some((node) => isWithin(key, `${root}.${node}`));
}

/** Saves the current values. `onResult` leaves the form only if the earlier saves of the same tap have succeeded, too. */
export function save(
  drawing: Drawing,
  component: Component,
  action: { mutations: SaveMutation[]; onResult?: Action[]; onError?: Action[] },
  earlier: Save[] = [],
): Save {
  const sentAt = nextTick();
  const { row } = component;
  const { mutations, onError } = action;
  let work: Promise<unknown>;
  try {
    const composed = mutations.map((mutation) => compose(drawing, mutation, row));
    const obstacle = () => composed.map(obstacleTo).find(Boolean);
    const storeAll = async () => {
      for (const each of composed) {
        await sendSave(drawing, each, sentAt);
        drawing.unsavedStates.delete(each.known);
      }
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
  const answered: Sent = { at: sentAt, opening, saves: [{ ...own, taken: Promise.resolve(true) }, ...earlier] };
  return { ...own, taken: conclude(drawing, component, action, work, answered) };
}

const savesOf = (actions: Action[] = []) =>
  actions.filter((action): action is ActionOf<'SaveAction'> => action.actionType === 'SaveAction');

/** Saves the other tabs of a form in which the user has typed something: the bottom button saves the whole form. */
export function saveHiddenForms({ hiddenForms }: Drawing): Save[] {
  const tabs = [...hiddenForms];
  hiddenForms.clear();
  return tabs.flatMap(([name, tab]) => {
    const button = findComponent(tab.canvas, ({ isfooter, actions }) => Boolean(isfooter && savesOf(actions).length));
    return savesOf(button?.actions).flatMap(({ mutations }) => {
      const isTyped = ({ rootNode, extraArguments }: SaveMutation) =>
        tab.typed.hasUnsaved(rootNode, recordNamed(tab, extraArguments));
      if (!button || !mutations.some(isTyped)) return [];
      const own = save(tab, button, { mutations });
      void own.taken.then((isTaken) => isTaken || hiddenForms.set(name, tab));
      return own;
    });
  });
}

/** Remembers the save of a field that the user has left, until it is answered. */
export function noteLeft(drawing: Drawing, sent: Save): Save {
  drawing.leftField = sent;
  void sent.taken.then(() => {
    if (drawing.leftField === sent) drawing.leftField = undefined;
  });
  return sent;
}

/** The save of such a field that is on its way. If it has failed, it is sent again. */
function saveLeftField(drawing: Drawing): Save | undefined {
  if (drawing.leftField) return drawing.leftField;
  const saveOnBlur = ({ actions }: Component) => savesOf(actions).find(({ triggerOn }) => triggerOn === Event.Blur);
  // One is enough: such fields of a page save the same record.
  const field = findComponent(drawing.canvas, (one) => {
    return one.componentType === 'Field' && !!saveOnBlur(one) && drawing.typed.hasUnsaved(one.node, recordOf(drawing));
  });
  const action = field && saveOnBlur(field);
  return action && noteLeft(drawing, save(drawing, field, { mutations: action.mutations }));
}

/** Saves what could not be saved when its field was left, also on other tabs. Returns only the save of this page. */
export function saveLeftFields(drawing: Drawing): Save[] {
  for (const tab of drawing.hiddenForms.values()) saveLeftField(tab);
  const own = saveLeftField(drawing);
  return own ? [own] : [];
}
