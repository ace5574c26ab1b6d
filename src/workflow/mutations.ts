import type { Drawing } from './drawing';
import { inTurn, moment, noteSaved } from './saves';
import type { Values } from './schema';
import { DataDictionary, lookUp, placeOf } from './stores';
import { type FilingRequest, Unreachable } from './transport';
import { copy, isWithin, lastSegment } from './tree';
import type { Action, Argument, Component, MutationCall, Row, SaveMutation } from './types';

export const failedSave = 'Something went wrong, we could not save your details. Please check your input and retry';

export const unreachableSave =
  'We could not reach the server, and your details may not be saved. Please check your connection and retry';

/** Canvases blame the input for each save that fails; without a connection nothing was wrong with it. */
const withReason = (actions: Action[], error: unknown): Action[] =>
  actions.map((action) =>
    error instanceof Unreachable &&
    action.actionType === 'RendererFunction' &&
    action.functionArguments?.[0] === failedSave
      ? { ...action, functionArguments: [unreachableSave] }
      : action,
  );

/** Everything global, and the arguments named; the schema lets through what the field declares. */
export function readArguments(drawing: Drawing, named: readonly Argument[] = [], row?: Row): Values {
  const values: Values = DataDictionary.global.entries();
  for (const [key, store] of named) {
    const name = lastSegment(key);
    // A form opened by a link has no index: it means the first record, in reads and saves alike.
    values[name] = lookUp(drawing.store, key, row, store) ?? (name === 'index' ? 0 : undefined);
  }
  return values;
}

export function storedName(drawing: Drawing, name: string): string {
  const stored = lookUp(drawing.store, name);
  return typeof stored === 'string' && stored ? stored : name;
}

const pickedNodes = (nodes: NonNullable<SaveMutation['nodesToPick']>) =>
  nodes.map((node) => (typeof node === 'string' ? node : node[0]));

/** The record below the root, or the picked children that the store holds. */
function readRecord(drawing: Drawing, { nodesToPick }: SaveMutation, root: string): unknown {
  if (!nodesToPick) return copy(drawing.store.get(root) ?? {});
  const held = pickedNodes(nodesToPick).map((node) => [node, copy(drawing.store.get(`${root}.${node}`))] as const);
  return Object.fromEntries(held.filter(([, value]) => value !== undefined));
}

async function send(drawing: Drawing, name: string, request: FilingRequest): Promise<unknown> {
  const answer = (await drawing.runtime.host.send(request))[name];
  if ((answer as { success?: boolean } | null)?.success === false) throw new Error(`"${name}" was refused`);
  return answer;
}

/** A save that has been sent. */
export interface Save {
  /** Whether the server took it, once what follows it has been done. */
  taken: Promise<boolean>;
  /** The user has gone on typing in what it sent. */
  isOutdated(): boolean;
  /** Sends the record as it is now. Nothing follows, but a failure is told. */
  again(): Save;
}

/** What an answer belongs to. */
export interface Sent {
  at: number;
  /** Absent for mutations that are no saves. */
  save?: Save;
}

/** What follows a save or mutation; a failure never goes by in silence, even when its canvas has gone. */
async function conclude(
  drawing: Drawing,
  component: Component,
  lists: { onResult?: Action[]; onError?: Action[] },
  work: Promise<unknown>,
  sent: Sent,
): Promise<boolean> {
  // Whatever asked for the save is busy until the answer is there, and free again for what follows it.
  drawing.hold(component);
  const answer = work.finally(() => drawing.release(component));
  try {
    await answer;
  } catch (error) {
    drawing.runtime.report(error, 'A save failed');
    if (lists.onError && drawing.isCurrent) await drawing.run(component, withReason(lists.onError, error));
    else drawing.runtime.host.toast(error instanceof Unreachable ? unreachableSave : failedSave);
    return false;
  }
  if (lists.onResult) await drawing.run(component, lists.onResult, sent);
  return true;
}

/** Sends the values as they are now. */
export function save(
  drawing: Drawing,
  component: Component,
  action: { mutations: SaveMutation[]; onResult?: Action[]; onError?: Action[] },
): Save {
  const sentAt = moment();
  const { row } = component;
  const compose = (mutation: SaveMutation) => {
    const name = storedName(drawing, mutation.name);
    const root = placeOf(mutation.rootNode, row);
    const values = readArguments(drawing, mutation.extraArguments, row);
    const record = readRecord(drawing, mutation, root);
    const request = drawing.runtime.host.schema.mutation(name, values, record, mutation.returnValue);
    const nodes = Object.keys(record as Values).map((child) => `${root}.${child}`);
    return { name, root, nodes, request, asksFields: Boolean(mutation.returnValue) };
  };
  let work: Promise<unknown>;
  try {
    const requests = action.mutations.map(compose);
    work = inTurn(async () => {
      for (const { name, root, nodes, request, asksFields } of requests) {
        const answer = await send(drawing, name, request);
        noteSaved(nodes, sentAt);
        if (asksFields && drawing.isCurrent) drawing.keepTyped(sentAt, () => drawing.store.merge(root, answer));
      }
    });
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
  const answered: Sent = { at: sentAt, save: { ...own, taken: Promise.resolve(true) } };
  return { ...own, taken: conclude(drawing, component, action, work, answered) };
}

/** Composes a mutation from its arguments; those that hold a record fill the argument that takes one. */
export function composeCall(drawing: Drawing, call: MutationCall, row?: Row, returnValue = call.returnValue) {
  const name = storedName(drawing, call.name);
  const values = readArguments(drawing, call.arguments, row);
  const files: NonNullable<FilingRequest['files']> = {};
  for (const file of call.files ?? []) {
    const read = (key: string) => String(lookUp(drawing.store, key, row) ?? '');
    files[file.argName] = { uri: read(file.uri), name: read(file.name), type: read(file.type) };
    values[file.argName] = null;
  }
  const named = (call.arguments ?? []).map(([key]) => values[lastSegment(key)]);
  const record = named.find((value) => typeof value === 'object' && value !== null);
  const request: FilingRequest = drawing.runtime.host.schema.mutation(name, values, copy(record), returnValue);
  return { name, request: call.files ? { ...request, files } : request };
}

export function runMutation(
  drawing: Drawing,
  component: Component,
  action: { mutations: MutationCall | MutationCall[]; onResult?: Action[]; onError?: Action[] },
): Promise<boolean> {
  const calls = [action.mutations].flat();
  // A canvas may write the lists beside the mutation or into it.
  const lists = { ...(calls[0] as { onError?: Action[]; onResult?: Action[] }), ...action };
  const sent: Sent = { at: moment() };
  let work: Promise<unknown>;
  try {
    const requests = calls.map((call) => composeCall(drawing, call, component.row));
    work = inTurn(async () => {
      for (const { name, request } of requests) await send(drawing, name, request);
    });
  } catch (error) {
    work = Promise.reject(error);
  }
  return conclude(drawing, component, lists, work, sent);
}
