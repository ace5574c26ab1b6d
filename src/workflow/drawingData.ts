import type { CanvasData } from './canvasReader';
import { findComponent } from './components';
import { type Drawing, screenOfApp } from './drawing';
import { runFunctions, runOperations } from './operations';
import { isSavedSince } from './saves';
import { ServerState } from './serverState';
import { DataDictionary } from './stores';
import { copy } from './tree';
import type { Key } from './types';

// Brings together what the server has and what the user has typed.

/** Fills the store of a new drawing: passed data, constants, the response, then the results of operations. */
export function fill(drawing: Drawing, { answer, readAt }: CanvasData): void {
  const { store, page, facts } = drawing;
  const report = (error: unknown) => page.report(error);
  for (const [key, value] of Object.entries(page.passed.entries())) store.set(key, copy(value));
  for (const context of facts.contexts) {
    for (const { name, value } of context.canvasConstants ?? []) store.set(name, copy(value));
    for (const { name, value } of context.globalConstants ?? []) DataDictionary.global.set(name, copy(value));
    runFunctions(context, store, page.host.now?.() ?? new Date(), report);
  }
  store.expect(facts.nodes);
  // Copied, since user input must not change the stored response.
  if (answer) store.merge('', copy(answer));
  drawing.readAt = readAt;
  drawing.serverState = new ServerState(answer);
  for (const context of facts.contexts) runOperations(context, store, report);
}

/** The record that a drawing edits. */
export const recordOf = ({ facts, page }: Drawing) =>
  facts.list ? page.passed.record : (page.reader.argumentsOf(facts.definition).id ?? undefined);

/**
 * Copies the user's input from an earlier drawing of the canvas: what they have typed since the new data was requested,
 * and, if they have been on another canvas meanwhile, also what is older but not saved yet.
 */
export function keepInput(drawing: Drawing, earlier: Drawing, requestedAt: number, wasAway: boolean): void {
  const { facts, page, cameBackFrom } = drawing;
  const record = recordOf(drawing);
  // Other input, such as the text of a search, belongs to this visit. But a declaration that was ticked is never reset.
  const isTick = (key: Key) =>
    findComponent(facts.definition.components, (each) => each.componentType === 'CheckBox' && each.node === key);
  const isInput = (key: Key) => cameBackFrom === screenOfApp || page.host.schema.has(key) || Boolean(isTick(key));
  const isUnsaved = (key: Key, at: number) => isInput(key) && !isSavedSince(key, at, record);
  drawing.typed.takeOver(earlier.typed, (key, at) => at > requestedAt || (wasAway && isUnsaved(key, at)));
}

/** Updates a drawing that is in use, except for what the user has typed. */
export function update(drawing: Drawing, { answer, readAt }: CanvasData): void {
  if (!answer) return;
  const { store, page, facts } = drawing;
  drawing.readAt = readAt;
  const record = recordOf(drawing);
  drawing.serverState.updatePage(store, answer, (key) => drawing.typed.hasUnsaved(key, record));
  drawing.serverState = drawing.serverState.withAnswer(answer);
  for (const context of facts.contexts) runOperations(context, store, (error) => page.report(error));
  // Otherwise the painting may open the canvas again that the user has just left.
  drawing.cameBackFrom = screenOfApp;
  drawing.paintNewer(answer);
}
