import { retryOnce } from '@/api/retryOnce';
import { findComponent } from './components';
import { evaluate } from './conditions';
import type { Drawing } from './drawing';
import { runMutation } from './mutations';
import { actionType, Event, Store } from './names';
import { isSupported, showText } from './paint';
import { runPolling } from './polling';
import { readArguments } from './requests';
import { noteLeft, save, saveHiddenForms, saveLeftFields } from './saveAction';
import { allEnded, nextTick, type Save, type Sent } from './saves';
import { isClosedByUser, type SheetOpening } from './sheetOpening';
import { DataDictionary, lookUp, placeOf, resolve } from './stores';
import { copy, withoutLast } from './tree';
import type { Action, ActionOf, Component, EventActions, KestrilInstance, TabbedHeaderComponent } from './types';

/** The running actions of one trigger, such as a tap. */
interface Run {
  drawing: Drawing;
  component: Component;
  trigger: Event;
  /** The saves that must succeed before the form is left. */
  saves: Save[];
  /**
   * When the last save was sent, or the request that these actions follow. A refresh keeps what was typed after that.
   */
  savedAt: number | undefined;
  /** When the user tapped, or when the request was sent whose response these actions follow. */
  since: number;
  /** The sheet in which the component was tapped. Once the user has closed it, the actions lead nowhere. */
  opening: SheetOpening | undefined;
  /** An action has left the canvas already. Only the first such action is run. */
  hasLeft: boolean;
}

/** Runs one action. If it returns a promise, the next action waits for it. */
type Step = (run: Run, action: never) => unknown;

/** Pairs a kind of action with its function. */
const step = <T extends Action['actionType']>(
  kind: T,
  run: (run: Run, action: ActionOf<T>) => unknown,
): [Action['actionType'], Step] => [kind, run as Step];

/** Thrown to skip the remaining actions. */
const skipRest = Symbol('stop');

/* Stores */

function setData({ drawing, component }: Run, { key, value, store }: ActionOf<'SetData'>): void {
  const { row } = component;
  const passed = passedValues(drawing, component);
  const isPassed = typeof value === 'string' && Object.hasOwn(passed, value);
  const result = copy(isPassed ? passed[value] : resolve(drawing.store, value, row));
  if (store === Store.PassedData) drawing.store.passed.set(key, result);
  else if (store === Store.GlobalData) DataDictionary.global.set(key, result);
  else if (store === Store.LocalStorage) drawing.page.keepOnDevice(key, result);
  else {
    const node = placeOf(key, row);
    // It counts as input, since a save that is still running may have sent the former value.
    if (drawing.page.host.schema.has(node) && drawing.store.get(node) !== result) drawing.typed.note(node);
    drawing.store.set(node, result);
  }
}

/** What a tap on a component writes into the passed data: the index of its row, and its `passData`. */
export function passedValues(
  drawing: Pick<Drawing, 'store'>,
  { row, passData = [] }: Component,
): { [key: string]: unknown } {
  const place = row ? { iterationNode: row.iterationNode, index: row.index } : {};
  const named = passData.map(([key, expression]) => [key, resolve(drawing.store, expression, row)]);
  return { ...place, ...Object.fromEntries(named) };
}

function passData({ drawing, component, trigger }: Run): void {
  if (component.passDataDisabled) return;
  if (trigger !== Event.Click && trigger !== Event.MenuSelect) return;
  const { passed } = drawing.store;
  // A row passes its own record. A card that passes the length of a list as "index" adds a record to it. If the source
  // is "index" itself, the next page gets the record of this one.
  const source = component.passData?.find(([key]) => key === 'index')?.[1];
  for (const [key, value] of Object.entries(passedValues(drawing, component))) {
    if (key !== 'index') passed.set(key, copy(value));
    // A record may have been deleted since the list was read, so the index is only valid as of that time.
    else if (source !== 'index') {
      passed.switchTo(value, drawing.readAt.removals, typeof source === 'string');
      if (component.row) passed.record?.noteList(drawing.store.get(withoutLast(component.row.path)));
    }
  }
}

/* Functions of the app, and queries */

async function rendererFunction(
  { drawing, component, trigger }: Run,
  action: ActionOf<'RendererFunction'>,
): Promise<void> {
  try {
    await drawing.page.host.rendererFunctionsHandler(drawing.handleFor(component), action, component);
    if (trigger === Event.Click) drawing.noteSwitchedOff(component);
  } catch (error) {
    drawing.page.report(error, `Kestril failed to run custom function: ${action.functionName}`);
  }
}

async function runQuery({ drawing, component, trigger, opening }: Run, action: ActionOf<'RunQuery'>): Promise<void> {
  const sent: Sent = { at: nextTick(), opening };
  const { host } = drawing.page;
  // The response often opens a page, and a second tap would open it twice.
  const isHeld = trigger === Event.Click;
  if (isHeld) drawing.hold(component);
  try {
    const args = readArguments(drawing);
    for (const [name, key] of action.args ?? []) args[name] = lookUp(drawing.store, key, component.row);
    const request = host.schema.query(action.nodes, args);
    if (!request) throw new Error('The query names no known node');
    const answer = await retryOnce(() => host.send(request));
    if (!drawing.isCurrent) return;
    drawing.store.expect(action.nodes);
    drawing.store.merge('', answer);
  } catch (error) {
    drawing.page.report(error, 'A query failed');
    if (isHeld) drawing.release(component);
    if (action.onError && !drawing.taps.hasMovedOn(component, sent.at))
      await drawing.run(component, action.onError, sent);
    return;
  }
  if (isHeld) drawing.release(component);
  if (action.onResult && !drawing.taps.hasMovedOn(component, sent.at))
    await drawing.run(component, action.onResult, sent);
}

/* The canvas as it is shown */

const isTrue = (value: unknown) => value === true || value === 'true';

function withProperty(component: Component, fieldName: string, value: unknown): Component {
  const name = fieldName.charAt(0).toLowerCase() + fieldName.slice(1);
  if (name === 'style') return { ...component, style: { ...component.style, ...(value as Component['style']) } };
  const isFlag = name === 'isHidden' || name === 'disabled';
  return { ...component, [name]: isFlag ? isTrue(value) : value } as Component;
}

/** Whether another component has opened the sheet since the request was sent. A late response must not close it. */
const isOpenedSince = ({ drawing, component, savedAt }: Run, sheet: Component) =>
  savedAt !== undefined && drawing.sheets.isNew(sheet, savedAt, component);

function updateProperty(run: Run, action: ActionOf<'UpdateComponentProp' | 'UpdateButtonProp'>): void {
  run.drawing.changeNamed(action.componentName, (component) => {
    const changed = withProperty(component, action.fieldName, action.value);
    return changed.isHidden && isOpenedSince(run, component) ? component : changed;
  });
}

function updateText({ drawing }: Run, { componentName, fieldName, value }: ActionOf<'UpdateTextProp'>): void {
  drawing.changeNamed(componentName, (component) => {
    if (fieldName === 'TextType') return { ...component, textType: value } as Component;
    const held = drawing.store.get(value);
    const text = held === undefined ? value : String(held ?? '');
    return { ...component, value: component.componentType === 'Text' ? showText(component, text) : text } as Component;
  });
}

function replace({ drawing }: Run, { elementName, replaceWith }: ActionOf<'replaceComponent'>): void {
  let painted: Component | null = null;
  drawing.changeNamed(elementName, ({ id, row }) => {
    painted = drawing.painter.component(replaceWith, { id: id as string, ...(row && { row }) });
    return painted;
  });
  if (painted) drawing.runRenderActions(painted);
}

function deleteElements(run: Run, { names }: ActionOf<'DeleteElement'>): void {
  const { drawing } = run;
  const stays = (held: Component) => !held.name || !names.includes(held.name) || isOpenedSince(run, held);
  const components = drawing.canvas.components.filter(stays);
  drawing.showCanvas({ ...drawing.canvas, components });
}

/* Leaving the canvas */

/** Waits for the saves before the form is left or read again. If one fails, the form stays with the user's input. */
async function waitForSaves(run: Run): Promise<void> {
  if (run.saves.length === 0) return;
  const taken = await Promise.all(run.saves.map((each) => each.taken));
  if (taken.includes(false) || !run.drawing.isCurrent) throw skipRest;
}

/** Before the form is left, also saves what the user has typed, or a look-up has filled in, during the first save. */
async function saveEverything(run: Run): Promise<void> {
  if (run.saves.length) await allEnded(run.drawing.typed.lookUps);
  await waitForSaves(run);
  while (run.saves.some((each) => each.isOutdated())) {
    run.saves = run.saves.filter((each) => each.isOutdated()).map((each) => each.again());
    await waitForSaves(run);
  }
}

/**
 * An action that leaves the canvas. It waits for the saves, and is skipped if the user has gone on to something else.
 */
const leavingStep = <T extends Action['actionType']>(kind: T, leave: (run: Run, action: ActionOf<T>) => void) =>
  step(kind, async (run, action) => {
    if (run.hasLeft) return;
    const { drawing, component, trigger, saves } = run;
    // Going back doesn't wait for them, so a value that can't be saved keeps nobody on the page.
    if (kind !== 'GoBack' && trigger === Event.Click && !saves.length) saves.push(...saveLeftFields(drawing));
    await saveEverything(run);
    if (isClosedByUser(run.opening, component) || drawing.sheets.isAbandoned(component)) return;
    // The user has opened a sheet meanwhile, and may be typing there.
    if (drawing.isCoveredSince(run.since, component.id)) return;
    run.hasLeft = true;
    leave(run, action);
  });

async function refresh(run: Run): Promise<void> {
  await waitForSaves(run);
  void run.drawing.page.draw(run.drawing.canvas.name, { typedSince: run.savedAt });
}

/** A card with errors opens its form at the first tab that shows one. */
function tabWithError({ drawing, component }: Run, name: string): string {
  const { canvases } = drawing.page.host.workflow;
  const find = (wanted: string) => canvases.find((canvas) => canvas.name === wanted);
  const header = component.errorText && find(name)?.header;
  if (typeof header !== 'object' || header.componentType !== 'TabbedHeader') return name;
  const isFaulty = (canvas: string) => drawing.painter.hasErrors(find(canvas), component.row);
  return [name, ...header.tabs.map(({ canvasId }) => canvasId)].find(isFaulty) ?? name;
}

function openCanvas(run: Run, name: string, isNewRoute?: boolean): void {
  const { drawing, trigger } = run;
  if (!isNewRoute) void drawing.page.draw(name);
  // If a canvas opens another one whenever it is drawn, the user must still be able to go back to it.
  else if (trigger !== Event.Render || !drawing.isBackFrom(name)) drawing.page.push(tabWithError(run, name));
}

function changeTab({ drawing }: Run, { index, tabName }: ActionOf<'TabChange'>): void {
  const header = findComponent(drawing.canvas, ({ name, componentType }) => {
    return name === tabName && componentType === 'TabbedHeader';
  }) as TabbedHeaderComponent | undefined;
  const canvas = header?.tabs[index]?.canvasId;
  if (canvas) void drawing.page.draw(canvas);
  else drawing.page.report(new Error(`Unknown tab ${index} of "${tabName}"`));
}

function exit({ drawing, component }: Run, { routeId, routeParams = {}, replaceRoute }: ActionOf<'ExitSketch'>): void {
  const params = Object.entries(routeParams).map(([name, value]) => {
    return [name, copy(resolve(drawing.store, value, component.row))];
  });
  drawing.page.exit(routeId, Object.fromEntries(params), Boolean(replaceRoute));
}

/* Running the actions in their order */

const steps: [Action['actionType'], Step][] = [
  step('SetData', setData),
  step('DeleteData', ({ drawing, component }, { keys }) => {
    for (const key of keys) drawing.store.remove(placeOf(key, component.row));
  }),
  step('RendererFunction', rendererFunction),
  step('SaveAction', (run, action) => {
    const send = () => {
      if (run.component.isfooter) run.saves.push(...saveHiddenForms(run.drawing));
      run.savedAt = nextTick();
      const sent = save(run.drawing, run.component, action, run.saves);
      run.saves.push(run.trigger === Event.Blur ? noteLeft(run.drawing, sent) : sent);
    };
    const lookUps = new Set([...run.drawing.hiddenForms.values()].flatMap((tab) => [...tab.typed.lookUps]));
    return lookUps.size ? allEnded(lookUps).then(send) : send();
  }),
  step('RunMutation', async ({ drawing, component, opening }, action) => {
    if (!(await runMutation(drawing, component, action))) throw skipRest;
    // The user has closed the question and stays on the page. If the record was deleted, the page must show that.
    if (isClosedByUser(opening, component)) void drawing.page.bringUpToDate();
  }),
  step('RunQuery', (run, action) => {
    void runQuery(run, action);
  }),
  step('replaceComponent', replace),
  step('DeleteElement', deleteElements),
  step('UpdateComponentProp', updateProperty),
  step('UpdateTextProp', updateText),
  step('UpdateButtonProp', updateProperty),
  step('refreshCanvas', refresh),
  leavingStep('TabChange', changeTab),
  leavingStep('ExitSketch', exit),
  leavingStep('NavigateToCanvas', (run, { canvasName, isNewRoute }) => openCanvas(run, canvasName, isNewRoute)),
  leavingStep('NavigateFromLookup', (run, { canvasLookUp, dataKey, isNewRoute }) => {
    const value = String(lookUp(run.drawing.store, dataKey, run.component.row));
    if (Object.hasOwn(canvasLookUp, value)) openCanvas(run, canvasLookUp[value] as string, isNewRoute);
  }),
  leavingStep('GoBack', ({ drawing }) => drawing.page.goBack()),
  leavingStep('ClearNavigationStack', ({ drawing }) => drawing.page.clearStack()),
  step('RepaintCanvas', ({ drawing }, { keepsSheets }) => {
    if (keepsSheets) drawing.paintBelowSheets();
    else drawing.rePaintCanvas();
  }),
  step('RunPolling', ({ drawing, component }, action) => {
    void runPolling(drawing, component, action);
  }),
];

/** Runs an action if its condition holds. */
function runStep(run: Run, carryOut: Step, action: Action): unknown {
  const { drawing, component } = run;
  // Tested only now, since earlier actions may have changed the values that the condition reads.
  const read = (operand: unknown) => resolve(drawing.store, operand, component.row);
  if (action.condition && !evaluate(action.condition, read)) return undefined;
  return drawing.taps.actFor(component, () => carryOut(run, action as never));
}

/**
 * Runs up to the first slow action before its caller goes on, so that a field is saved before what the tap beside it does.
 * The Android build waits at each turn of a loop that contains functions, so these loops contain none.
 */
async function runSteps(run: Run, actions: Action[]): Promise<void> {
  let hasPassed = false;
  for (const [kind, carryOut] of steps) {
    // The passed data may depend on what `SetData` has stored, so it is written after that.
    if (!hasPassed && kind === 'RendererFunction') {
      passData(run);
      hasPassed = true;
    }
    for (const action of actions) {
      if (action.actionType !== kind) continue;
      const result = runStep(run, carryOut, action);
      if (result instanceof Promise) await result;
      if (!run.drawing.isCurrent) return;
    }
  }
}

/** While these are running, the tapped component ignores further taps. `runQuery` sees to that itself. */
const slowActions: Action['actionType'][] = ['RendererFunction', 'SaveAction', 'RunMutation', 'NavigateToCanvas'];

/** Runs the actions of one trigger, or those that follow a response (`sent`). */
export async function runActions(
  drawing: Drawing,
  component: Component,
  actions: Action[],
  trigger: Event,
  sent?: Sent,
): Promise<void> {
  const { page } = drawing;
  for (const { actionType: kind } of actions) {
    if (!(kind in actionType)) page.report(new Error(`Unknown action "${kind}"`));
  }
  const isHeld = trigger === Event.Click && actions.some((action) => slowActions.includes(action.actionType));
  if (isHeld) drawing.hold(component);
  try {
    const saves = sent?.saves ?? [];
    const opening = sent ? sent.opening : drawing.sheets.around(component);
    const since = sent?.at ?? nextTick();
    await runSteps({ drawing, component, trigger, saves, savedAt: sent?.at, since, opening, hasLeft: false }, actions);
  } catch (error) {
    if (error !== skipRest) page.report(error, 'An action failed');
  } finally {
    if (isHeld) drawing.release(component);
  }
}

/** The actions of a tap, for `handleEvent`. Null if this version of the runtime supports none of them. */
export function setOnClickActions(actions: Action[]): EventActions | null {
  const supported = actions.filter(isSupported);
  return supported.length ? { Click: supported } : null;
}

/** Runs the actions of one trigger in their fixed order. Does nothing while the canvas is not ready. */
export async function handleEvent(
  instance: KestrilInstance,
  component: Component,
  actions: EventActions | null,
  trigger: Event,
): Promise<void> {
  const drawing = instance as Drawing;
  const triggered = actions?.[trigger];
  if (triggered?.length && drawing.isReady) await runActions(drawing, component, triggered, trigger);
}
