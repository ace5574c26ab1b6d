import type { RouteParams } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';
import { runRecord } from './actions';
import { actsAsPainted, frameOf, isForm, listOf, nodesOf, sumsUp } from './canvasFacts';
import { failedCard, goneCard, unreachableCard, unsupportedCard } from './cards';
import { changesSoFar, changesUnderWay, isChangedElsewhere } from './changes';
import { findComponent } from './components';
import { Drawing, screenOfApp } from './drawing';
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

/** Name of a canvas, or that name with data to hand to it. */
export type InitialRoute = string | readonly [canvas: string, data: Values];

/** What is to be seen: a painted canvas that `drawing` carries out. */
export interface View {
  /** The canvas is still read: only its frame is there, if it has one. */
  isLoading: boolean;
  /** Fields are to come there, no cards. */
  isForm: boolean;
  /** The figures there don't yet count what the user has just changed. */
  isBehind: boolean;
  /** The last reading failed: it is to be repeated while the user stays. */
  isUnread: boolean;
  canvas: PaintedCanvas | null;
  drawing: Drawing | null;
}

const deviceRecord = 'workflow_data';

/** Set while a route that a canvas opened has not yet mounted its own runtime. */
let opening: { by: Runtime; canvasName: string; passed: PassedData; onView: CanvasStore } | null = null;

const partsOf = (route?: InitialRoute) => (typeof route === 'string' || !route ? ([route] as const) : route);

/** There is one of it: whoever goes there leaves what lies above it. */
const isHome = (route: RouteName): boolean => route === RouteNames.MAIN_ROUTE;

/** Draws one canvas after the other on one route. */
export class Runtime implements CanvasStoreHolder, Page {
  /** What was handed to this page: what happens on others changes nothing of it. */
  passed = new PassedData();
  private drawing: Drawing | null = null;
  /** Stands there while a canvas is read. */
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
  /** Counts drawings asked for: one that a later one has overtaken is dropped. */
  private turn = 0;
  /** The same for readings of what stands. */
  private catchingUp = 0;
  /** Readings under way for whoever comes back, or after a late change. */
  private followUps = 0;
  /** The canvas asked for last; a card may stand in for it. */
  private asked = '';
  private openedBy: Runtime | null = null;
  /** What its opener showed as the user tapped there. */
  private openedOver: CanvasStore | undefined;
  private isMounted = false;
  private hasReturned = false;
  /** A canvas was opened from here: when that closes, this one is drawn anew. */
  private hasOpenedCanvas = false;
  private hasOpenedScreen = false;
  /** The same for as long as the canvas lives: a document that was picked there may be read much later. */
  private isLeftForScreen = false;
  private endings: (() => void)[] = [];
  /**
   * The return's answers, by their requests, since it was last changed and the user came back: a page that was just read
   * stands there at once.
   */
  private remembered = new Map<string, Values>();

  constructor(
    readonly host: Host,
    first?: InitialRoute,
  ) {
    const [name] = partsOf(first);
    const canvas = name && this.find(name);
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
    const isFollowing = this.followUps > 0 && drawing.changesRead !== changesSoFar();
    return (isFollowing || isChangedElsewhere(drawing)) && sumsUp(drawing.definition);
  }

  private noteRead(isRead: boolean): void {
    if (this.isUnread !== isRead) return;
    this.isUnread = !isRead;
    this.changed();
  }

  private async followChange(reading: Promise<void>): Promise<void> {
    this.followUps += 1;
    this.changed();
    await reading.finally(() => {
      this.followUps -= 1;
      this.changed();
    });
  }

  report(error: unknown, message?: string): void {
    const known = error instanceof Error ? error : new Error(String(error));
    this.host.onCaughtError?.(known, message ?? known.message);
  }

  /* Life */

  /** Returns what ends it. */
  mount(initialRoute?: InitialRoute): () => void {
    this.isMounted = true;
    const opened = opening?.canvasName === initialRoute ? opening : null;
    opening = null;
    this.openedBy = opened?.by ?? null;
    this.openedOver = opened?.onView;
    if (opened) this.passed = opened.passed;
    this.endings = [
      enterStores(this),
      onClear(() => this.stop()),
      lateChange.onChanged((by) => {
        if (!this.host.navigation.isFocused()) return;
        void this.followChange(this.cameBack(by === 'document' && this.isLeftForScreen));
      }),
      changesUnderWay.onChanged(() => {
        this.remembered = new Map();
        if (this.isBehind !== this.view.isBehind) this.changed();
      }),
    ];
    void (this.openedBy ? this.begin(initialRoute) : this.open(initialRoute));
    return () => this.unmount();
  }

  /** For whoever comes from outside, by a link or a card: only what one canvas hands to the next travels on. */
  open(initialRoute?: InitialRoute): Promise<void> {
    this.passed = new PassedData();
    this.drawing?.leftTabs.clear();
    return this.begin(initialRoute);
  }

  /** For whoever comes back to this route: what it shows may have been changed elsewhere. */
  async cameBack(mayBeFilledIn = this.hasOpenedScreen): Promise<void> {
    const { drawing } = this;
    this.remembered = new Map();
    await this.followReturn(mayBeFilledIn);
    if (drawing === this.drawing) await drawing?.cameBack();
  }

  /** Whether a card stands in for the canvas that was asked for. */
  private get isCard(): boolean {
    return this.drawing?.isReady === true && this.drawing.definition.name !== this.asked;
  }

  private async followReturn(mayBeFilledIn: boolean): Promise<void> {
    const { drawing } = this;
    const { record } = this.passed;
    this.hasOpenedScreen = false;
    if (this.isOfGoneRecord) await this.draw(this.asked);
    else if (this.host.readsOnFocus || this.isCard) await this.draw(this.asked, { staysOnFailure: true });
    else if (!drawing?.isReady || this.hasOpenedCanvas) return;
    else if (drawing.definition.followsScreens) {
      const { turn } = this;
      const isLeft = () => turn !== this.turn || this.hasOpenedCanvas;
      await drawing.whenAnswered();
      if (!isLeft() && (await this.isOutdated(drawing)) && !isLeft())
        await this.draw(drawing.definition.listedOn ?? this.asked, { cameBackFrom: screenOfApp, staysOnFailure: true });
    } else if (record?.isNew && mayBeFilledIn && drawing.typed.isBlank) {
      // Whoever left the form blank for another way to fill it in, as by a document, finds what that has stored.
      const { turn } = this;
      const rows = drawing.list && (await this.readList(drawing.list).catch((error) => this.report(error)));
      if (turn !== this.turn || !drawing.typed.isBlank) return;
      if (rows) record.turnToFilledIn(rows);
      record.isNew = false;
      await this.draw(this.asked, { staysOnFailure: true });
    } else if (!actsAsPainted(drawing.definition)) await this.catchUp(drawing);
  }

  /** Whether the return still says the same of these nodes. Fails while it can't be asked. */
  async isStillCurrent({ definition, serverState }: Reading, nodes: readonly Key[]): Promise<boolean> {
    const answer = nodes.length > 0 && (await this.ask(definition, nodes));
    return !answer || nodes.every((node) => serverState.isUnchanged(node, valueAt(answer, node)));
  }

  /** Whether the return says something else by now than what the page shows. */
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

  private async ask(canvas: Canvas, nodes: readonly Key[]): Promise<Values | null> {
    await savesAnswered();
    const request = this.host.schema.query(nodes, this.queryArguments(canvas));
    return request && this.host.send(request);
  }

  /** Shows the return as it stands by now. What was typed here stays, and so does an open sheet. */
  private async catchUp(drawing: Drawing): Promise<void> {
    const { definition, list } = drawing;
    const { header, context } = this.header(definition);
    const nodes = nodesOf(definition, this.host, header);
    this.catchingUp += 1;
    const { turn, catchingUp } = this;
    const isOver = () =>
      turn !== this.turn || catchingUp !== this.catchingUp || this.isOfGoneRecord || this.passed.record?.isNew;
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
        changesRead = changesSoFar();
        answer = await this.sendAndRemember(this.requestFor(drawing, nodes));
        if (!answer || isOver()) return;
        hasMoved = Boolean(list) && !record?.findIn(valueAt(answer, list?.all ?? ''));
        if (this.isOfGoneRecord) return this.draw(this.asked);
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
    drawing.serverState.bringUpToDate(drawing.store, answer);
    drawing.serverState = drawing.serverState.withAnswer(answer);
    const report = (error: unknown) => this.report(error);
    for (const each of [context ?? {}, definition.context ?? {}]) runOperations(each, drawing.store, report);
    drawing.cameBackFrom = screenOfApp;
    drawing.paintNewer(answer);
  }

  private get isOfGoneRecord(): boolean {
    return Boolean(this.drawing && editsRecord(this.drawing.definition) && this.passed.record?.index === null);
  }

  private async begin(initialRoute?: InitialRoute): Promise<void> {
    const [name, data] = partsOf(initialRoute);
    for (const [key, value] of Object.entries(data ?? {})) this.passed.set(key, copy(value));
    await this.readDevice();
    await this.draw(name ?? this.host.workflow.canvases[0]?.name ?? '');
  }

  private unmount(): void {
    this.isMounted = false;
    this.stop();
    for (const leave of this.endings) leave();
    // Left by the device's own back: the canvas below is drawn again as after a step back.
    if (!this.hasReturned) this.returnToOpener();
  }

  private stop(): void {
    this.turn += 1;
    this.drawing?.end();
    this.frame?.end();
    this.remembered = new Map();
  }

  /* Drawing */

  private find(name: string): Canvas | undefined {
    const found = this.host.workflow.canvases.find((canvas) => canvas.name === name);
    if (found?.componentType === 'Canvas') return found;
    this.report(new Error(`Unknown canvas "${name}"`));
    return undefined;
  }

  /** The header with the constants that come with it. */
  private header({ header }: Canvas): Partial<Section> {
    if (typeof header !== 'string') return { header };
    const section = this.host.workflow.canvases.find(({ name }) => name === header);
    if (section?.componentType === 'Section') return section;
    this.report(new Error(`Unknown section "${header}"`));
    return {};
  }

  /**
   * Reads a canvas's data and draws it. The same canvas stays usable meanwhile, and what was typed after
   * `typedSince` stays. So does, for whoever comes back from another canvas, what no save has sent yet.
   */
  async draw(name: string, options: DrawOptions = {}): Promise<void> {
    if (!this.isMounted) return;
    // Whoever reads why it failed does not see it load in vain, again and again.
    const stays = options.staysOnFailure && this.isCard && name === this.asked;
    this.turn += 1;
    if (this.asked !== name) this.isLeftForScreen = false;
    this.asked = name;
    this.hasOpenedCanvas = false;
    const { turn } = this;
    const before = this.drawing;
    const isSame = before?.isReady && before.definition.name === name;
    const { typedSince = nextTick(), cameBackFrom } = options;
    const canvas = this.find(name);
    if (!canvas || !isSupported(canvas)) return this.enter(this.newDrawing(unsupportedCard));

    const section = this.header(canvas);
    const drawing = this.newDrawing(canvas, section.header, cameBackFrom);
    const nodes = nodesOf(canvas, this.host, section.header);
    drawing.list = editsRecord(canvas) ? listOf(canvas, nodes, this.host.schema) : undefined;
    const isLeft = !isSame && !stays;
    const remembered = isLeft ? this.rememberedFor(drawing, nodes) : undefined;
    if (isLeft && !remembered) {
      before?.end();
      this.isLoading = true;
      this.showFrame(canvas);
    }
    let reading: Awaited<ReturnType<Runtime['read']>>;
    try {
      reading = remembered ? { answer: remembered } : await this.read(drawing, nodes, before, typedSince);
    } catch (error) {
      if (turn !== this.turn) return;
      this.report(error, `Could not read "${name}"`);
      this.noteRead(false);
      // A form that is only read anew stays with whoever types there.
      const isInUse = isSame && cameBackFrom === undefined && isForm(canvas);
      if (isInUse || ((isSame || stays) && options.staysOnFailure)) return;
      const card = this.newDrawing(error instanceof Unreachable ? unreachableCard : failedCard(name));
      if (isSame) card.leftTabs.set(name, before);
      return this.enter(card);
    }
    if (!reading) return;
    this.noteRead(true);
    // What was looked up for the user belongs to what they typed.
    const left = drawing.leftTabs.get(name);
    for (const earlier of [left, isSame && before]) if (earlier) await allEnded(earlier.lookUps);
    if (turn !== this.turn) return;

    this.fill(drawing, [section.context ?? {}, canvas.context ?? {}], nodes, reading.answer);
    const about = drawing.list ? this.passed.record : (this.queryArguments(canvas).id ?? undefined);
    // What somebody agrees to, or no longer does, is theirs alone to change.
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
    this.enter(drawing);
    if (remembered) await this.catchUp(drawing);
  }

  private requestFor({ definition, list }: Drawing, nodes: Key[]): GraphRequest | null {
    return this.host.schema.query(list ? [...nodes, ...list.marks] : nodes, this.queryArguments(definition));
  }

  private async sendAndRemember(request: GraphRequest | null): Promise<Values | null> {
    // A change meanwhile begins another map: this answer may be older than that.
    const { remembered } = this;
    const answer = request && (await this.host.send(request));
    if (answer) remembered.set(JSON.stringify(request), answer);
    return answer;
  }

  /** The last answer for a canvas that was read before, unless the return may have changed since. */
  private rememberedFor(drawing: Drawing, nodes: Key[]): Values | undefined {
    const { definition, list, leftTabs } = drawing;
    const { record } = this.passed;
    if (!this.remembered.size || definition.followsScreens || leftTabs.get(definition.name)?.lookUps.size)
      return undefined;
    if (list && record?.list !== list.type) return undefined;
    drawing.place = record?.index ?? undefined;
    return this.remembered.get(JSON.stringify(this.requestFor(drawing, nodes)));
  }

  /** What the return says of these nodes. Nothing when something else is drawn by then. */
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
    // A tap that came meanwhile is carried out first, and a sheet closed: they may save more, or lead away.
    do {
      await before?.whenIdle(typedSince);
      await savesAnswered();
      if (turn !== this.turn) return undefined;
      if (list && this.passed.record?.index === null) {
        this.enter(this.newDrawing(goneCard));
        return undefined;
      }
      drawing.readAt = movesSoFar();
      drawing.changesRead = changesSoFar();
      answer = await this.sendAndRemember(this.requestFor(drawing, nodes));
      if (turn !== this.turn) return undefined;
    } while (before?.isHeldUp(typedSince) || !(await this.isAsHanded(drawing, list, answer)));
    drawing.place = this.passed.record?.index ?? undefined;
    return { answer };
  }

  /**
   * Whoever comes by a link names no record. The only one, or the first to be, is meant then; of several the user picks
   * one. False when another canvas is drawn for that.
   */
  private async findRecord(list: RecordList, { listedOn }: Canvas): Promise<boolean> {
    const { passed, turn } = this;
    const { record } = passed;
    if (record && (record.list ?? list.type) === list.type) {
      if (!record.list) record.askedOver(this.openedOver?.get(list.all));
      // A record that the page turns to later was never asked for there.
      this.openedOver = undefined;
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

  async readList({ all, marks }: RecordList): Promise<unknown[]> {
    const request = this.host.schema.query(marks, DataDictionary.global.entries());
    const held = request && valueAt(await this.host.send(request), all);
    return Array.isArray(held) ? held : [];
  }

  async readBelow(canvas: Canvas, keys: readonly Key[]): Promise<unknown> {
    const nodes = nodesOf(canvas, this.host).filter((node) => keys.some((key) => isWithin(node, key)));
    const request = this.host.schema.query(nodes, this.queryArguments(canvas));
    return request && this.host.send(request);
  }

  /** False when a record has changed its place while it was read, or when the place for a new one is taken. */
  private async isAsHanded({ readAt }: Drawing, list: RecordList | undefined, answer: Values | null): Promise<boolean> {
    if (readAt !== movesSoFar()) return false;
    const { record } = this.passed;
    if (!list || !record || !answer) return true;
    const rows = valueAt(answer, list.all);
    if (!Array.isArray(rows)) return true;
    if (record.hasArrived(rows) || !record.findIn(rows)) return false;
    const isStored = Boolean(rows[record.currentIndex]);
    if (record.isNew && isStored && record.goBehind(rows.length)) return false;
    record.isNew = !isStored;
    record.noteList(rows);
    return true;
  }

  /** The canvas without its data, which needs nothing but its own constants. */
  private showFrame(canvas: Canvas): void {
    const { header, context } = this.header(canvas);
    this.isForm = isForm(canvas);
    this.frame?.end();
    this.frame = header ? new Drawing(this, runRecord, ...frameOf(canvas, header)) : null;
    for (const constants of [context?.canvasConstants, canvas.context?.canvasConstants]) {
      for (const { name, value } of constants ?? []) this.frame?.store.set(name, copy(value));
    }
    if (this.frame) this.frame.rePaintCanvas();
    else this.changed();
  }

  private newDrawing(canvas: Canvas, header?: Header, cameBackFrom?: string): Drawing {
    const drawing = new Drawing(this, runRecord, canvas, header, cameBackFrom);
    if (this.drawing) drawing.leftTabs = this.drawing.leftTabs;
    return drawing;
  }

  private enter(drawing: Drawing): void {
    this.drawing?.end();
    this.frame?.end();
    this.drawing = drawing;
    this.isLoading = false;
    if (actsAsPainted(drawing.definition)) this.remembered = new Map();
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
    // The answer is remembered as it came: what is typed must not change it.
    if (answer) store.merge('', copy(answer));
    drawing.serverState = new ServerState(answer);
    for (const context of contexts) runOperations(context, store, report);
  }

  /* Ways out */

  /** A late answer moves nobody away from another screen: its step waits until the user is back. */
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
    this.endings.push(() => waiting.remove());
  }

  /** Opens a canvas on a route of its own. */
  push(canvasName: string): void {
    const onView = this.store;
    this.whenFocused(() => {
      opening = { by: this, canvasName, passed: this.passed.handOn(), onView };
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

  /** Of the form that a card stands in for, the tab on which the user has typed last. */
  private get typedOn(): Drawing | undefined {
    if (!this.isCard || this.passed.record?.index === null) return undefined;
    return [...(this.drawing?.leftTabs.values() ?? [])].filter(({ typed }) => !typed.isBlank).at(-1);
  }

  /** Shows a tab as it was left, and reads it only then: the server may not answer for that either. */
  private resume(left: Drawing): void {
    const { name } = left.definition;
    this.turn += 1;
    this.asked = name;
    left.leftTabs.delete(name);
    left.isCurrent = true;
    this.enter(left);
    void this.followReturn(false);
  }

  /** What was typed would go with the form. False where there is nothing of that kind to go back to. */
  backToTyped(): boolean {
    const { typedOn } = this;
    if (typedOn) this.resume(typedOn);
    return typedOn !== undefined;
  }

  goBack(): void {
    this.whenFocused(() => {
      if (this.backToTyped()) return;
      if (this.host.navigation.below() === undefined) {
        // Where nothing lies below, leaving a failure means to try again.
        if (this.isCard) void this.draw(this.asked);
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

  private returnToOpener(): void {
    if (this.hasReturned) return;
    this.hasReturned = true;
    const { openedBy } = this;
    void openedBy?.followChange(openedBy.draw(openedBy.asked, { cameBackFrom: this.drawing?.definition.name }));
  }

  /* The device */

  private async readDevice(): Promise<void> {
    try {
      const held = await this.host.localStorage?.get(deviceRecord);
      if (held) DataDictionary.device.merge('', JSON.parse(held));
    } catch (error) {
      this.report(error);
    }
  }

  keepOnDevice(key: Key, value: unknown): void {
    DataDictionary.device.set(key, value);
    const record = JSON.stringify(DataDictionary.device.entries());
    this.host.localStorage?.set(deviceRecord, record).catch((error) => this.report(error));
  }
}
