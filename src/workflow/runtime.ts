import type { RouteParams } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';
import { runActions } from './actions';
import { editedList, frameOf, hasRenderSideEffect, isForm, nodesOf, showsSums } from './canvasFacts';
import { changeCount, changesUnderWay, isChangingElsewhere } from './changes';
import { findComponent } from './components';
import { Drawing, screenOfApp } from './drawing';
import { failedCard, goneCard, unreachableCard, unsupportedCard } from './errorCards';
import { lateChange } from './lateChanges';
import { editsRecord, ListRecord, movesSoFar, PassedData } from './listRecords';
import { Store } from './names';
import { runFunctions, runOperations } from './operations';
import type { DrawOptions, Host, Page, Reading } from './page';
import { isSupported } from './paint';
import { allEnded, isSavedSince, nextTick, savesAnswered } from './saves';
import type { GraphRequest, RecordList, Values } from './schema';
import { ServerState } from './serverState';
import { CanvasStore, type CanvasStoreHolder, DataDictionary, enterStores, lookUp, onClear } from './stores';
import { Unreachable } from './transport';
import { copy, isWithin, type Tree, valueAt } from './tree';
import type { Canvas, Constant, Context, Header, Key, PaintedCanvas, Section } from './types';

/** Name of a canvas, or the name and data to pass to it. */
export type InitialRoute = string | readonly [canvas: string, data: Values];

/** What the screen renders: a painted canvas, and the drawing that handles its events. */
export interface View {
  /** The data is still loading. `canvas` is the frame, if the canvas has one: title, tabs and bottom buttons. */
  isLoading: boolean;
  /** For the placeholders: the canvas will show fields, not cards. */
  isForm: boolean;
  /** The sums on the page don't yet include a change that the user has just made. */
  isBehind: boolean;
  /** The last read failed, and should be repeated while the user stays. */
  isUnread: boolean;
  canvas: PaintedCanvas | null;
  drawing: Drawing | null;
}

const DEVICE_KEY = 'workflow_data';

/** What a canvas passes to the page that it opens, until the runtime of that page is mounted. */
let nextPage: { by: Runtime; canvasName: string; passed: PassedData; onView: CanvasStore } | null = null;

const partsOf = (route?: InitialRoute) => (typeof route === 'string' || !route ? ([route] as const) : route);

/** The main screen is open only once: going there closes all screens above it. */
const isHome = (route: RouteName): boolean => route === RouteNames.MAIN_ROUTE;

/** Runs the canvases of one route: loads their data, draws them, and opens the next ones. */
export class Runtime implements CanvasStoreHolder, Page {
  /** Data that was passed to this page. Each page has its own copy. */
  passed = new PassedData();
  private drawing: Drawing | null = null;
  /** Shown while the canvas is loading. */
  private frame: Drawing | null = null;
  private isLoading = true;
  private isForm = false;
  private isUnread = false;
  private view: View = {
    isLoading: true,
    isForm: false,
    isBehind: false,
    isUnread: false,
    canvas: null,
    drawing: null,
  };
  private readonly listeners = new Set<() => void>();
  /** Counts the calls of `draw`: the response to an earlier call is ignored. */
  private turn = 0;
  /** The same for `updateInPlace`. */
  private updateTurn = 0;
  /** The number of running updates after the user has come back, or after a late change. */
  private updatesRunning = 0;
  /** The canvas that was requested last. An error card may be shown in its place. */
  private requested = '';
  private openedBy: Runtime | null = null;
  /** The store of the page that opened this one, as the user saw it. */
  private openerStore: CanvasStore | undefined;
  private isMounted = false;
  private hasReturned = false;
  /** A canvas was opened above this one. When it closes, this one is drawn again. */
  private hasOpenedCanvas = false;
  private hasOpenedScreen = false;
  /** Like `hasOpenedScreen`, but never reset: a document that was picked there may be imported much later. */
  private isLeftForScreen = false;
  private cleanups: (() => void)[] = [];
  /**
   * Responses by request, so that a page that was just loaded is shown at once. Cleared when the return changes and
   * when the user comes back to this route.
   */
  private cachedAnswers = new Map<string, Values>();

  constructor(
    readonly host: Host,
    first?: InitialRoute,
  ) {
    const canvas = this.find(this.nameOf(first));
    if (canvas) this.showFrame(canvas);
  }

  get store(): CanvasStore {
    return this.drawing?.store ?? new CanvasStore(this.passed);
  }

  /* What the screen sees */

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  getView = (): View => this.view;

  changed(): void {
    const { isLoading, isForm, isBehind, isUnread } = this;
    const drawing = isLoading ? this.frame : this.drawing;
    this.view = { isLoading, isForm, isBehind, isUnread, canvas: drawing?.canvas ?? null, drawing };
    for (const listener of [...this.listeners]) listener();
  }

  private get isBehind(): boolean {
    const { drawing } = this;
    if (!drawing?.isReady) return false;
    const isFollowing = this.updatesRunning > 0 && drawing.changesRead !== changeCount();
    return (isFollowing || isChangingElsewhere(drawing)) && showsSums(drawing.definition);
  }

  /** Remembers whether the last read has succeeded. */
  private noteRead(isRead: boolean): void {
    if (this.isUnread !== isRead) return;
    this.isUnread = !isRead;
    this.changed();
  }

  /** While the update is running, the page may show outdated sums (`isBehind`). */
  private async trackUpdate(reading: Promise<void>): Promise<void> {
    this.updatesRunning += 1;
    this.changed();
    await reading.finally(() => {
      this.updatesRunning -= 1;
      this.changed();
    });
  }

  report(error: unknown, message?: string): void {
    const caught = error instanceof Error ? error : new Error(String(error));
    this.host.onCaughtError?.(caught, message ?? caught.message);
  }

  /* Opening, coming back and closing */

  /** Returns the function that unmounts it. */
  mount(initialRoute?: InitialRoute): () => void {
    this.isMounted = true;
    const opened = nextPage?.canvasName === initialRoute ? nextPage : null;
    nextPage = null;
    this.openedBy = opened?.by ?? null;
    this.openerStore = opened?.onView;
    if (opened) this.passed = opened.passed;
    this.cleanups = [
      enterStores(this),
      onClear(() => this.stop()),
      lateChange.onChanged((by) => {
        if (!this.host.navigation.isFocused()) return;
        void this.trackUpdate(this.cameBack(by === 'document' && this.isLeftForScreen));
      }),
      changesUnderWay.onChanged(() => {
        this.cachedAnswers = new Map();
        if (this.isBehind !== this.view.isBehind) this.changed();
      }),
    ];
    void (this.openedBy ? this.begin(initialRoute) : this.open(initialRoute));
    return () => this.unmount();
  }

  /** Opens a canvas from outside, by a link or a card, without the data that was passed to the page before. */
  open(initialRoute?: InitialRoute): Promise<void> {
    this.passed = new PassedData();
    this.drawing?.leftTabs.clear();
    return this.begin(initialRoute);
  }

  /** The user has come back to this route: its data may have changed elsewhere. */
  async cameBack(mayBeFilledIn = this.hasOpenedScreen): Promise<void> {
    const { drawing } = this;
    this.cachedAnswers = new Map();
    await this.updateAfterReturn(mayBeFilledIn);
    if (drawing === this.drawing) await drawing?.cameBack();
  }

  /** Whether an error card is shown in place of the requested canvas. */
  private get isErrorCard(): boolean {
    return this.drawing?.isReady === true && this.drawing.definition.name !== this.requested;
  }

  /** Draws the canvas again or updates it in place, as it needs (`followsScreens`). */
  private async updateAfterReturn(mayBeFilledIn: boolean): Promise<void> {
    const { drawing } = this;
    const { record } = this.passed;
    this.hasOpenedScreen = false;
    if (this.isRecordGone) await this.draw(this.requested);
    else if (this.host.readsOnFocus || this.isErrorCard) await this.draw(this.requested, { staysOnFailure: true });
    else if (!drawing?.isReady || this.hasOpenedCanvas) return;
    else if (drawing.definition.followsScreens) {
      const { turn } = this;
      const isLeft = () => turn !== this.turn || this.hasOpenedCanvas;
      await drawing.whenAnswered();
      if (!isLeft() && (await this.isOutdated(drawing)) && !isLeft())
        await this.draw(drawing.definition.listedOn ?? this.requested, {
          cameBackFrom: screenOfApp,
          staysOnFailure: true,
        });
    } else if (record?.isNew && mayBeFilledIn && drawing.typed.isBlank) {
      // The user left the blank form to fill it in another way, for example from a document: show what that has stored.
      const { turn } = this;
      const rows = drawing.list && (await this.readList(drawing.list).catch((error) => this.report(error)));
      if (turn !== this.turn || !drawing.typed.isBlank) return;
      if (rows) record.switchToFilledRecord(rows);
      record.isNew = false;
      await this.draw(this.requested, { staysOnFailure: true });
    } else if (!hasRenderSideEffect(drawing.definition)) await this.updateInPlace(drawing);
  }

  /** Whether the server still has the same values for these nodes. Rejects if it can't be reached. */
  async isStillCurrent({ definition, serverState }: Reading, nodes: readonly Key[]): Promise<boolean> {
    const answer = nodes.length > 0 && (await this.ask(definition, nodes));
    return !answer || nodes.every((node) => serverState.isUnchanged(node, valueAt(answer, node)));
  }

  /** Whether the page shows outdated data. */
  private async isOutdated(drawing: Drawing): Promise<boolean> {
    const { definition } = drawing;
    const { followsScreens } = definition;
    const hasChanged = async () => {
      if (typeof followsScreens === 'object') return !(await this.isStillCurrent(drawing, followsScreens));
      const answer = await this.ask(definition, nodesOf(definition, this.host, this.header(definition).header));
      return Boolean(answer) && !drawing.serverState.isSame(answer);
    };
    try {
      const isOutdated = await hasChanged();
      this.noteRead(true);
      return isOutdated;
    } catch (error) {
      this.report(error);
      this.noteRead(false);
      return false;
    }
  }

  /** Requests these nodes for a comparison, without showing the response. */
  private async ask(canvas: Canvas, nodes: readonly Key[]): Promise<Values | null> {
    await savesAnswered();
    const request = this.host.schema.query(nodes, this.queryArguments(canvas));
    return request && this.host.send(request);
  }

  /** Updates the page with the server's data. What the user has typed stays, and so does an open sheet. */
  private async updateInPlace(drawing: Drawing): Promise<void> {
    const { definition, list } = drawing;
    const { header, context } = this.header(definition);
    const nodes = nodesOf(definition, this.host, header);
    this.updateTurn += 1;
    const { turn, updateTurn } = this;
    const isOver = () =>
      turn !== this.turn || updateTurn !== this.updateTurn || this.isRecordGone || this.passed.record?.isNew;
    let answer: Values | null;
    let readAt: number;
    let changesRead: number;
    let hasMoved: boolean;
    const { record } = this.passed;
    try {
      do {
        await drawing.whenIdle(0);
        await savesAnswered();
        if (isOver()) return;
        readAt = movesSoFar();
        changesRead = changeCount();
        answer = await this.sendAndCache(this.requestFor(drawing, nodes));
        if (!answer || isOver()) return;
        hasMoved = Boolean(list) && !record?.findIn(valueAt(answer, list?.all ?? ''));
        if (this.isRecordGone) return this.draw(this.requested);
      } while (drawing.isHeldUp(0) || readAt !== movesSoFar() || hasMoved);
    } catch (error) {
      this.report(error, `Could not read "${definition.name}" again`);
      return this.noteRead(false);
    }
    this.noteRead(true);
    if (list) record?.noteList(valueAt(answer, list.all));
    drawing.place = record?.index ?? undefined;
    drawing.readAt = readAt;
    drawing.changesRead = changesRead;
    drawing.serverState.updatePage(drawing.store, answer);
    drawing.serverState = drawing.serverState.withAnswer(answer);
    const report = (error: unknown) => this.report(error);
    for (const each of [context ?? {}, definition.context ?? {}]) runOperations(each, drawing.store, report);
    drawing.cameBackFrom = screenOfApp;
    drawing.paintNewer(answer);
  }

  /** Whether the canvas edits a record that was deleted. */
  private get isRecordGone(): boolean {
    return Boolean(this.drawing && editsRecord(this.drawing.definition) && this.passed.record?.index === null);
  }

  private async begin(initialRoute?: InitialRoute): Promise<void> {
    const [, data] = partsOf(initialRoute);
    for (const [key, value] of Object.entries(data ?? {})) this.passed.set(key, copy(value));
    await this.readDevice();
    await this.draw(this.nameOf(initialRoute));
  }

  private unmount(): void {
    this.isMounted = false;
    this.stop();
    for (const leave of this.cleanups) leave();
    // The user left by the device's back button: the canvas below is drawn again, as after `goBack`.
    if (!this.hasReturned) this.returnToOpener();
  }

  private stop(): void {
    this.turn += 1;
    this.drawing?.end();
    this.frame?.end();
    this.cachedAnswers = new Map();
  }

  /* Drawing */

  /** Without a name, a route opens the first canvas of the workflow. */
  private nameOf(route?: InitialRoute): string {
    const [name = this.host.workflow.canvases[0]?.name ?? ''] = partsOf(route);
    return name;
  }

  private find(name: string): Canvas | undefined {
    const found = this.host.workflow.canvases.find((canvas) => canvas.name === name);
    if (found?.componentType === 'Canvas') return found;
    this.report(new Error(`Unknown canvas "${name}"`));
    return undefined;
  }

  /** The header of a canvas, and its constants. */
  private header({ header }: Canvas): Partial<Section> {
    if (typeof header !== 'string') return { header };
    const section = this.host.workflow.canvases.find(({ name }) => name === header);
    if (section?.componentType === 'Section') return section;
    this.report(new Error(`Unknown section "${header}"`));
    return {};
  }

  /**
   * Loads the data of a canvas and draws it. If it is the canvas that is shown already, it stays usable meanwhile, and
   * what the user types after `typedSince` is kept. After coming back from another canvas, so is unsaved input.
   */
  async draw(name: string, options: DrawOptions = {}): Promise<void> {
    if (!this.isMounted) return;
    // An error card stays while the request is repeated, instead of flickering.
    const stays = options.staysOnFailure && this.isErrorCard && name === this.requested;
    this.turn += 1;
    if (this.requested !== name) this.isLeftForScreen = false;
    this.requested = name;
    this.hasOpenedCanvas = false;
    const { turn } = this;
    const before = this.drawing;
    const isSame = before?.isReady && before.definition.name === name;
    const { typedSince = nextTick(), cameBackFrom } = options;
    const canvas = this.find(name);
    if (!canvas || !isSupported(canvas)) return this.show(this.newDrawing(unsupportedCard));

    const section = this.header(canvas);
    const drawing = this.newDrawing(canvas, section.header, cameBackFrom);
    const nodes = nodesOf(canvas, this.host, section.header);
    drawing.list = editsRecord(canvas) ? editedList(canvas, nodes, this.host.schema) : undefined;
    const isLeft = !isSame && !stays;
    const cached = isLeft ? this.cachedAnswerFor(drawing, nodes) : undefined;
    if (isLeft && !cached) {
      before?.end();
      this.isLoading = true;
      this.showFrame(canvas);
    }
    let reading: Awaited<ReturnType<Runtime['read']>>;
    try {
      reading = cached ? { answer: cached } : await this.read(drawing, nodes, before, typedSince);
    } catch (error) {
      if (turn !== this.turn) return;
      this.report(error, `Could not read "${name}"`);
      this.noteRead(false);
      // If only the refresh of a form failed, the user goes on typing in it.
      const isInUse = isSame && cameBackFrom === undefined && isForm(canvas);
      if (isInUse || ((isSame || stays) && options.staysOnFailure)) return;
      const card = this.newDrawing(error instanceof Unreachable ? unreachableCard : failedCard(name));
      if (isSame) card.leftTabs.set(name, before);
      return this.show(card);
    }
    if (!reading) return;
    this.noteRead(true);
    // Look-ups that are still running fill fields, which count as the user's input.
    const left = drawing.leftTabs.get(name);
    for (const earlier of [left, isSame && before]) if (earlier) await allEnded(earlier.lookUps);
    if (turn !== this.turn) return;

    this.fill(drawing, [section.context ?? {}, canvas.context ?? {}], nodes, reading.answer);
    const about = drawing.list ? this.passed.record : (this.queryArguments(canvas).id ?? undefined);
    // A declaration that the user has ticked or unticked is never reset.
    const isTick = (key: Key) =>
      findComponent(canvas.components, (each) => each.componentType === 'CheckBox' && each.node === key) !== undefined;
    const isKept = (key: Key) => cameBackFrom === screenOfApp || this.host.schema.has(key) || isTick(key);
    const isUnsaved = (key: Key, at: number) => isKept(key) && !isSavedSince(key, at, about);
    drawing.leftTabs.delete(name);
    if (left) drawing.typed.takeOver(left.typed, isUnsaved);
    if (isSame) {
      const isToStay = (key: Key, at: number) => at > typedSince || (cameBackFrom !== undefined && isUnsaved(key, at));
      drawing.typed.takeOver(before.typed, isToStay);
    }
    this.show(drawing);
    if (cached) await this.updateInPlace(drawing);
  }

  private requestFor({ definition, list }: Drawing, nodes: Key[]): GraphRequest | null {
    return this.host.schema.query(list ? [...nodes, ...list.identifyingNodes] : nodes, this.queryArguments(definition));
  }

  private async sendAndCache(request: GraphRequest | null): Promise<Values | null> {
    // If the return changes meanwhile, `cachedAnswers` is replaced, and this response is not stored in the new map.
    const { cachedAnswers } = this;
    const answer = request && (await this.host.send(request));
    if (answer) cachedAnswers.set(JSON.stringify(request), answer);
    return answer;
  }

  /** The stored response for a canvas, unless the return may have changed since. */
  private cachedAnswerFor(drawing: Drawing, nodes: Key[]): Values | undefined {
    const { definition, list, leftTabs } = drawing;
    const { record } = this.passed;
    if (!this.cachedAnswers.size || definition.followsScreens || leftTabs.get(definition.name)?.lookUps.size)
      return undefined;
    if (list && record?.list !== list.type) return undefined;
    drawing.place = record?.index ?? undefined;
    return this.cachedAnswers.get(JSON.stringify(this.requestFor(drawing, nodes)));
  }

  /** Loads these nodes. Undefined if another canvas was requested meanwhile. */
  private async read(
    drawing: Drawing,
    nodes: Key[],
    before: Drawing | null,
    typedSince: number,
  ): Promise<{ answer: Values | null } | undefined> {
    const { turn } = this;
    const { definition, list } = drawing;
    if (list && !(await this.findRecord(list, definition))) return undefined;
    let answer: Values | null;
    // Taps and open sheets are finished first: they may save more data, or lead to another canvas.
    do {
      await before?.whenIdle(typedSince);
      await savesAnswered();
      if (turn !== this.turn) return undefined;
      if (list && this.passed.record?.index === null) {
        this.show(this.newDrawing(goneCard));
        return undefined;
      }
      drawing.readAt = movesSoFar();
      drawing.changesRead = changeCount();
      answer = await this.sendAndCache(this.requestFor(drawing, nodes));
      if (turn !== this.turn) return undefined;
    } while (before?.isHeldUp(typedSince) || !(await this.isRecordInPlace(drawing, list, answer)));
    drawing.place = this.passed.record?.index ?? undefined;
    return { answer };
  }

  /**
   * Determines which record of the list the page is about. A link names none: then it is the only record, or a new one
   * if there is none. If there are several, the list is drawn instead, and the result is false.
   */
  private async findRecord(list: RecordList, { listedOn }: Canvas): Promise<boolean> {
    const { passed, turn } = this;
    const { record } = passed;
    if (record && (record.list ?? list.type) === list.type) {
      if (!record.list) record.openedFrom(this.openerStore?.get(list.all));
      // Only valid for the record that the page was opened with.
      this.openerStore = undefined;
      record.list = list.type;
      return true;
    }
    await savesAnswered();
    const { length: count } = await this.readList(list);
    if (turn !== this.turn) return false;
    if (count > 1 && listedOn) {
      await this.draw(listedOn);
      return false;
    }
    passed.record = new ListRecord(count > 1 ? count : 0, movesSoFar(), count !== 1, list.type);
    return true;
  }

  async readList({ all, identifyingNodes }: RecordList): Promise<unknown[]> {
    const request = this.host.schema.query(identifyingNodes, DataDictionary.global.entries());
    const held = request && valueAt(await this.host.send(request), all);
    return Array.isArray(held) ? held : [];
  }

  async readBelow(canvas: Canvas, keys: readonly Key[]): Promise<unknown> {
    const nodes = nodesOf(canvas, this.host).filter((node) => keys.some((key) => isWithin(node, key)));
    const request = this.host.schema.query(nodes, this.queryArguments(canvas));
    return request && this.host.send(request);
  }

  /** False if the record has moved in its list while it was loading, or if the place of a new record is taken. */
  private async isRecordInPlace(
    { readAt }: Drawing,
    list: RecordList | undefined,
    answer: Values | null,
  ): Promise<boolean> {
    if (readAt !== movesSoFar()) return false;
    const { record } = this.passed;
    if (!list || !record || !answer) return true;
    const rows = valueAt(answer, list.all);
    if (!Array.isArray(rows)) return true;
    if (record.hasArrived(rows) || !record.findIn(rows)) return false;
    const isStored = Boolean(rows[record.currentIndex]);
    if (record.isNew && isStored && record.moveBehind(rows.length)) return false;
    record.isNew = !isStored;
    record.noteList(rows);
    return true;
  }

  /** Draws the parts of a canvas that need no data from the server. */
  private showFrame(canvas: Canvas): void {
    const { header, context } = this.header(canvas);
    this.isForm = isForm(canvas);
    this.frame?.end();
    this.frame = header ? new Drawing(this, runActions, ...frameOf(canvas, header)) : null;
    for (const constants of [context?.canvasConstants, canvas.context?.canvasConstants]) {
      for (const { name, value } of constants ?? []) this.frame?.store.set(name, copy(value));
    }
    if (this.frame) this.frame.rePaintCanvas();
    else this.changed();
  }

  private newDrawing(canvas: Canvas, header?: Header, cameBackFrom?: string): Drawing {
    const drawing = new Drawing(this, runActions, canvas, header, cameBackFrom);
    if (this.drawing) drawing.leftTabs = this.drawing.leftTabs;
    return drawing;
  }

  private show(drawing: Drawing): void {
    this.drawing?.end();
    this.frame?.end();
    this.drawing = drawing;
    this.isLoading = false;
    if (hasRenderSideEffect(drawing.definition)) this.cachedAnswers = new Map();
    drawing.rePaintCanvas();
  }

  private queryArguments({ context }: Canvas): Values {
    const values: Values = DataDictionary.global.entries();
    for (const { lookup, dataKey, argumentName = dataKey } of context?.queryArguments ?? []) {
      const isPassed = lookup === Store.PassedData;
      values[argumentName] = isPassed ? this.passed.get(dataKey) : lookUp(this.store, dataKey, undefined, lookup);
    }
    return values;
  }

  /** Fills the store of a new drawing: passed data, constants, the response, then the results of operations. */
  private fill(drawing: Drawing, contexts: Context[], nodes: Key[], answer: Values | null): void {
    const { store } = drawing;
    const write = (tree: Tree, constants: Constant[] = []) => {
      for (const { name, value } of constants) tree.set(name, copy(value));
    };
    const report = (error: unknown) => this.report(error);
    for (const [key, value] of Object.entries(this.passed.entries())) store.set(key, copy(value));
    for (const context of contexts) {
      write(store, context.canvasConstants);
      write(DataDictionary.global, context.globalConstants);
      runFunctions(context, store, this.host.now?.() ?? new Date(), report);
    }
    store.expect(nodes);
    // Copied, since user input must not change the stored response.
    if (answer) store.merge('', copy(answer));
    drawing.serverState = new ServerState(answer);
    for (const context of contexts) runOperations(context, store, report);
  }

  /* Leaving */

  /** A late response must not take the user away from another screen: the step waits until they are back. */
  private whenFocused(step: () => void): void {
    const { drawing } = this;
    const { navigation } = this.host;
    if (navigation.isFocused()) {
      step();
      return;
    }
    const waiting = navigation.addListener('didFocus', () => {
      waiting.remove();
      if (drawing?.isCurrent) step();
    });
    this.cleanups.push(() => waiting.remove());
  }

  /** Opens a canvas on a route of its own. */
  push(canvasName: string): void {
    const onView = this.store;
    this.whenFocused(() => {
      nextPage = { by: this, canvasName, passed: this.passed.copyForNextPage(), onView };
      this.hasOpenedCanvas = true;
      this.host.navigation.push(this.host.appRouteId, { initialRoute: canvasName });
    });
  }

  exit(route: RouteName, params: RouteParams, isReplacing: boolean): void {
    this.whenFocused(() => {
      this.hasReturned = isReplacing;
      if (isHome(route)) return this.host.navigation.navigate(route, params);
      if (!isReplacing) {
        this.hasOpenedScreen = true;
        this.isLeftForScreen = true;
        return this.host.navigation.push(route, params);
      }
      if (this.openedBy) this.openedBy.hasOpenedCanvas = false;
      this.host.navigation.replace(route, params);
    });
  }

  /** If an error card replaces a form: the tab in which the user has typed last. */
  private get tabWithInput(): Drawing | undefined {
    if (!this.isErrorCard || this.passed.record?.index === null) return undefined;
    return [...(this.drawing?.leftTabs.values() ?? [])].filter(({ typed }) => !typed.isBlank).at(-1);
  }

  /** Shows a tab as the user left it, and refreshes it afterwards, since that request may fail too. */
  private restoreTab(left: Drawing): void {
    const { name } = left.definition;
    this.turn += 1;
    this.requested = name;
    left.leftTabs.delete(name);
    left.isCurrent = true;
    this.show(left);
    void this.updateAfterReturn(false);
  }

  /** Goes back to a tab with unsaved input, which would otherwise be lost. False if there is none. */
  backToTyped(): boolean {
    const { tabWithInput } = this;
    if (tabWithInput) this.restoreTab(tabWithInput);
    return tabWithInput !== undefined;
  }

  goBack(): void {
    this.whenFocused(() => {
      if (this.backToTyped()) return;
      if (this.host.navigation.below() === undefined) {
        // If there is no screen below, "back" on an error card retries.
        if (this.isErrorCard) void this.draw(this.requested);
        return;
      }
      this.stop();
      this.host.navigation.goBack();
      this.returnToOpener();
    });
  }

  clearStack(): void {
    this.whenFocused(() => this.host.navigation.popToTop());
  }

  /** Draws the canvas below again, once, when this route is closed. */
  private returnToOpener(): void {
    if (this.hasReturned) return;
    this.hasReturned = true;
    const { openedBy } = this;
    void openedBy?.trackUpdate(openedBy.draw(openedBy.requested, { cameBackFrom: this.drawing?.definition.name }));
  }

  /* The device */

  private async readDevice(): Promise<void> {
    try {
      const held = await this.host.localStorage?.get(DEVICE_KEY);
      if (held) DataDictionary.device.merge('', JSON.parse(held));
    } catch (error) {
      this.report(error);
    }
  }

  keepOnDevice(key: Key, value: unknown): void {
    DataDictionary.device.set(key, value);
    const record = JSON.stringify(DataDictionary.device.entries());
    this.host.localStorage?.set(DEVICE_KEY, record).catch((error) => this.report(error));
  }
}
