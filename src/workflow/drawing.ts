import { withSubject } from '@/app/messages/withSubject';
import { changesSoFar } from './changes';
import { changeComponent, eachComponent, findComponent, keepSame, type Test, withId } from './components';
import { heldIn, isDate, readField, settledText, shownIn } from './fields';
import { editsRecord, movesSoFar } from './listRecords';
import { Event } from './names';
import type { Page } from './page';
import { isSupported, Painter } from './paint';
import { nextTick, type Sent } from './saves';
import type { RecordList } from './schema';
import { ServerState } from './serverState';
import { Sheets } from './sheets';
import { CanvasStore, placeOf, storeAccess } from './stores';
import type { FilingRequest } from './transport';
import { copy, valueAt } from './tree';
import { Typed } from './typed';
import type {
  Action,
  Canvas,
  Choice,
  Component,
  FieldComponent,
  Header,
  KestrilInstance,
  Key,
  PaintedCanvas,
  StoreAccess,
  TabComponent,
  TableComponent,
} from './types';

type Input = Extract<Component, { node: Key }>;

/** Stands for whatever screen of the app the user has left for a canvas. */
export const screenOfApp = 'screenOfApp';

/** A painting that asks for another one may do so, but not for ever. */
const deepestRepaint = 10;

/** Runs the actions of one trigger, or those that belong to an answer. */
type CarryOut = (
  drawing: Drawing,
  component: Component,
  actions: Action[],
  trigger: Event,
  sent?: Sent,
) => Promise<void>;

/** One drawing of a canvas: its store, its painting, and what the user does to it. */
export class Drawing implements KestrilInstance {
  readonly store: CanvasStore;
  readonly typed: Typed;
  readonly sheets = new Sheets();
  readonly painter: Painter;
  canvas: PaintedCanvas;
  isCurrent = true;
  isReady = false;
  /** As of which moves of records its data are. */
  readAt = movesSoFar();
  /** The same for changes to the return. */
  changesRead = changesSoFar();
  /** The list of which it edits a record, and where that stood as the list was read. */
  list: RecordList | undefined;
  place: number | undefined;
  /** What the server has, as far as this drawing has heard. */
  serverState = new ServerState(null);
  /** The same for each save that waits for its turn: they build on what those before them have sent. */
  readonly queuedStates = new Set<ServerState>();
  /** By their mutations, requests to enter a new record of which nobody knows whether they have arrived. */
  readonly unacknowledged = new Map<string, FilingRequest>();
  /** What was told here of the last save that failed, and when. */
  complaint: { texts: string[]; at: number } | undefined;
  /** Of the same form, by their canvases: tabs that the user has left by a tap, with what was typed there. */
  leftTabs = new Map<string, Drawing>();

  private readonly access: StoreAccess = storeAccess(() => this.store);
  /** Components whose taps are still being carried out, with how much of it is left. */
  private readonly busy = new Map<string, number>();
  /** Components that a function of the app has switched off while it works. */
  private readonly switchedOff = new Set<string>();
  /** The component whose tap is being carried out at this very moment. */
  private acting: string | undefined;
  private isPainting = false;
  private waiting: (() => void)[] = [];
  private depth = 0;
  /** Look-ups that will fill fields. */
  readonly lookUps = new Set<Promise<unknown>>();
  /** Answers that the user waits for here. */
  private readonly awaited = new Set<Promise<unknown>>();
  private lastTap: { id: string | undefined; at: number } | undefined;

  constructor(
    readonly page: Page,
    private readonly carryOut: CarryOut,
    readonly definition: Canvas,
    private readonly header: Header | undefined,
    /** Canvas that the user has just left for this one, until something is tapped here. */
    public cameBackFrom?: string,
  ) {
    this.store = new CanvasStore(page.passed);
    this.typed = new Typed(this.store);
    const { schema, width } = page.host;
    this.painter = new Painter({
      store: this.store,
      schema,
      width,
      editsRecord: editsRecord(definition),
      place: () => this.place,
      report: (error) => page.report(error),
    });
    this.canvas = { name: definition.name, components: [] };
  }

  end(): void {
    this.isCurrent = false;
    this.isReady = false;
    this.wake();
  }

  get isOnView(): boolean {
    return this.isCurrent && this.page.host.navigation.isFocused();
  }

  /** Away from here nobody sees which page it is about, and which of several records. */
  tell(text: string): void {
    const { header } = this.canvas;
    const name = [header?.screenTitle ?? header?.title, this.painter.nameOfRecord(this.definition)];
    this.page.host.toast(withSubject({ isFocused: () => this.isOnView }, name.filter(Boolean).join(', '), text));
  }

  /** Only a drawing that is lent to a component knows who waits. */
  readonly isWaitedFor = true;

  get isBusy(): boolean {
    return this.isCurrent && this.busy.size > 0;
  }

  /** Whether the user is in the middle of something that a drawing asked for at `since` would undo. */
  isHeldUp(since: number): boolean {
    return this.isBusy || this.isCoveredSince(since);
  }

  /** Whether somebody else than the component has opened a sheet since. */
  isCoveredSince(since: number, component?: string): boolean {
    return this.isCurrent && this.sheets.isOneSince(since, component);
  }

  /** Resolves once no tap is being carried out, and the sheets that were opened after `since` are closed. */
  async whenIdle(since: number): Promise<void> {
    while (this.isHeldUp(since)) await new Promise<void>((idle) => this.waiting.push(idle));
  }

  awaits<T>(answer: Promise<T>): Promise<T> {
    const own = answer.finally(() => {
      this.awaited.delete(own);
      this.wake();
    });
    this.awaited.add(own);
    return own;
  }

  private get isAwaitingAnswer(): boolean {
    const tells = (each: Component) => each.componentType === 'BottomSheet' && each.tellsEnd === true && !each.isHidden;
    return this.isCurrent && (this.awaited.size > 0 || findComponent(this.canvas, tells) !== undefined);
  }

  /** Resolves once the user has heard here of what they have asked for here. */
  async whenAnswered(): Promise<void> {
    while (this.isAwaitingAnswer) await new Promise<void>((told) => this.waiting.push(told));
  }

  private wake(): void {
    for (const idle of this.waiting.splice(0)) idle();
  }

  /** Whether the user would be led back to a canvas that they have just turned away from. */
  isBackFrom(canvasName: string): boolean {
    return this.cameBackFrom === canvasName || this.cameBackFrom === screenOfApp;
  }

  /* Painting */

  get state(): { canvas: PaintedCanvas } {
    return { canvas: this.canvas };
  }

  getCopyOfCanvas(): PaintedCanvas {
    return copy(this.canvas);
  }

  paint(component: Component): Component | null {
    return this.painter.component(component, {
      id: `${this.canvas.name}+${component.name ?? component.componentType}`,
    });
  }

  showCanvas(canvas: PaintedCanvas, done?: () => void): void {
    if (!this.isCurrent) return;
    let shown = canvas;
    for (const id of this.busy.keys())
      shown = changeComponent(shown, withId(id), (held) => ({ ...held, isBusy: true }));
    this.canvas = keepSame(this.canvas, shown);
    if (this.sheets.follow(this.canvas, this.acting, this.isPainting)) this.wake();
    this.page.changed();
    if (done) void Promise.resolve().then(done);
  }

  rePaintCanvas(done?: () => void): void {
    this.sheets.forget();
    this.paintBelowSheets(done);
  }

  paintBelowSheets(done?: () => void): void {
    if (!this.isCurrent) return;
    if (this.depth === deepestRepaint) {
      this.page.report(new Error(`"${this.definition.name}" paints itself again and again`));
      return;
    }
    this.depth += 1;
    const painted = this.painter.canvas(this.definition, this.header);
    this.isReady = true;
    this.isPainting = true;
    this.showCanvas(this.sheets.keptOn(painted, this.canvas), done);
    this.isPainting = false;
    this.wake();
    const { actions } = this.definition;
    if (actions) void this.start({ componentType: 'View', components: [] }, Event.Render, actions);
    this.runRenderActions(this.canvas);
    this.depth -= 1;
  }

  /**
   * Paints what was changed elsewhere. A field that was locked by that, as a PAN that was linked, is the user's no
   * more: it shows what the server has.
   */
  paintNewer(answer: object): void {
    const lockedBefore = this.lockedNodes();
    this.paintBelowSheets();
    for (const node of this.lockedNodes()) {
      if (!lockedBefore.has(node) && this.typed.forget(node)) this.store.set(node, copy(valueAt(answer, node)));
    }
  }

  private lockedNodes(): Set<Key> {
    const fields = [...eachComponent(this.canvas)].filter((each) => each.componentType === 'Field');
    return new Set(fields.filter(({ disabled }) => disabled).map(({ node }) => node));
  }

  refresh(): Promise<void> {
    return this.isCurrent ? this.page.draw(this.definition.name) : Promise.resolve();
  }

  forceUpdate(): void {
    this.page.changed();
  }

  isStillCurrent(nodes: readonly Key[]): Promise<boolean> {
    return this.page.isStillCurrent(this, nodes);
  }

  change(test: Test, change: (component: Component) => Component | null): void {
    this.showCanvas(changeComponent(this.canvas, test, change));
  }

  changeNamed(name: string, change: (component: Component) => Component | null): void {
    this.change((component) => component.name === name, change);
  }

  /* Taps */

  /** Whether the user has tapped something else since: an answer to the earlier tap leads nowhere any more. */
  hasMovedOn({ id }: Component, since: number): boolean {
    return this.lastTap !== undefined && this.lastTap.at > since && this.lastTap.id !== id;
  }

  /** What is changed meanwhile counts as the work of the component. */
  actFor<T>({ id }: Component, act: () => T): T {
    const { acting } = this;
    this.acting = id;
    try {
      return act();
    } finally {
      this.acting = acting;
    }
  }

  /**
   * The drawing as a function of the app gets it: what that shows counts as the work of its component, and a late
   * painting leaves the sheets that were opened since.
   */
  handleFor(component: Component): KestrilInstance {
    const since = nextTick();
    const hasMovedOn = () => this.hasMovedOn(component, since);
    const own: Partial<KestrilInstance> = {
      get isWaitedFor() {
        return !hasMovedOn();
      },
      showCanvas: (canvas, done) => this.actFor(component, () => this.showCanvas(canvas, done)),
      rePaintCanvas: (done) =>
        this.actFor(component, () => {
          if (this.isCoveredSince(since, component.id)) this.paintBelowSheets(done);
          else this.rePaintCanvas(done);
        }),
    };
    return new Proxy<KestrilInstance>(this, {
      get: (drawing, name, lent) => Reflect.get(Object.hasOwn(own, name) ? own : drawing, name, lent),
    });
  }

  /** Takes no further tap until each `hold` has had its `release`. */
  hold({ id }: Component): void {
    if (!id) return;
    this.busy.set(id, (this.busy.get(id) ?? 0) + 1);
    this.showCanvas(this.canvas);
  }

  /** To be asked after a function has run: only that function knows when its button may be used again. */
  noteSwitchedOff({ id }: Component): void {
    const held = findComponent(this.canvas, withId(id));
    if (id && held && 'disabled' in held && held.disabled) this.switchedOff.add(id);
  }

  /** A button or card can be used again, whatever the other steps of its tap did to it. */
  release({ id, componentType }: Component): void {
    if (!id) return;
    const left = (this.busy.get(id) ?? 0) - 1;
    if (left > 0) {
      this.busy.set(id, left);
      return;
    }
    this.busy.delete(id);
    const isOff = this.switchedOff.delete(id);
    const enabled = !isOff && (componentType === 'Button' || componentType === 'SimpleCard') ? { disabled: false } : {};
    this.change(withId(id), ({ isBusy: _, ...held }) => ({ ...held, ...enabled }) as Component);
    this.wake();
  }

  /* Events */

  runRenderActions(part: unknown): void {
    for (const component of [...eachComponent(part)]) {
      if (!this.isReady) return;
      void this.start(component, Event.Render);
    }
  }

  /** For what the canvas has from elsewhere than the return: the user has been away, and finds it as it was. */
  cameBack(): Promise<void> {
    return this.start({ componentType: 'View', components: [] }, Event.CameBack, this.definition.actions);
  }

  private start(component: Component, trigger: Event, actions = component.actions ?? []): Promise<void> {
    const record = actions.filter((action) => isSupported(action) && (action.triggerOn ?? Event.Click) === trigger);
    if (!record.length || !this.isReady) return Promise.resolve();
    return this.carryOut(this, component, record, trigger);
  }

  /** Runs a list that belongs to an answer, as a tap; nothing once the drawing has gone. */
  async run(component: Component, actions: Action[], sent?: Sent): Promise<void> {
    if (this.isReady) await this.carryOut(this, component, actions.filter(isSupported), Event.Click, sent);
  }

  async press(component: Component): Promise<void> {
    // A covered canvas is not tapped: that was the second half of a double tap.
    if ((component.id && this.busy.has(component.id)) || !this.page.host.navigation.isFocused()) return;
    this.cameBackFrom = undefined;
    this.sheets.waitsAgain(component);
    this.settleAll();
    this.lastTap = { id: component.id, at: nextTick() };
    await this.start(component, Event.Click);
  }

  select(option: Component): Promise<void> {
    return this.start(option, Event.MenuSelect);
  }

  /**
   * Draws the tab's canvas in place. What was typed here is not saved yet, and waits for whoever comes back or saves.
   */
  openTab(tab: TabComponent): void {
    this.settleAll();
    if (!this.typed.isBlank) this.leftTabs.set(this.definition.name, this);
    void this.page.draw(tab.canvasId);
  }

  blur(component: Component): Promise<void> {
    if (component.componentType === 'Field') this.settle(component);
    return this.start(component, Event.Blur);
  }

  /** Whoever taps a button types no more, though phones keep the keyboard and a browser tells of the blur later. */
  private settleAll(): void {
    for (const field of [...eachComponent(this.canvas)]) {
      if (field.componentType === 'Field' && this.typed.has(field.node)) this.settle(field);
    }
  }

  /** A text that nobody goes on typing. */
  private settle(field: FieldComponent): void {
    const held = this.store.get(field.node);
    if (typeof held !== 'string') return;
    const settled = settledText(field, held);
    if (settled === held) return;
    // What checks a date has not seen it whole before.
    if (isDate(field)) void this.enter(field, settled);
    else this.store.set(field.node, settled);
  }

  /** Stores what the user chose or typed, then tells the canvas. */
  async enter(component: Input, value: unknown): Promise<void> {
    if (!this.isCurrent) return;
    this.typed.write(component.node, value);
    await this.start(component, Event.Change);
  }

  /** A text as the field stores it. */
  async type(field: FieldComponent, text: string): Promise<void> {
    await this.enter(field, readField(field, this.shown(field), text));
  }

  shown(field: FieldComponent): string {
    return shownIn(field, this.store);
  }

  setHidden(component: Component, isHidden: boolean): void {
    this.change(withId(component.id), (held) => ({ ...held, isHidden }));
  }

  /** The icon beside a total: opens or closes the list of its parts. */
  async toggleList(field: FieldComponent): Promise<void> {
    const { granularMode } = field;
    if (!granularMode) return;
    const isExpanded = granularMode.isExpanded !== true;
    const icon = isExpanded ? granularMode.collapsedIcon : granularMode.expandedIcon;
    // Folded, it shows what it came to.
    this.store.set(field.node, heldIn(field, this.store));
    await this.press(icon);
    // The list stays as the user leaves it, as the amounts do.
    for (const action of icon.actions ?? []) {
      if (action.actionType === 'SetData' && !action.store) this.typed.note(action.key);
    }
    this.change(withId(field.id), (held) => this.painter.openList(held as FieldComponent, isExpanded));
  }

  addRow(table: TableComponent): void {
    this.changeRows(table, (rows) => [...rows, {}]);
  }

  /** Later rows move up; the only one becomes empty. */
  removeRow(table: TableComponent, index: number): void {
    this.changeRows(table, (rows) => rows.filter((_, at) => at !== index));
  }

  private changeRows(table: TableComponent, change: (rows: unknown[]) => unknown[]): void {
    const path = table.listData && placeOf(table.listData.listNode, table.row);
    if (!path) return;
    this.settleAll();
    const held = this.store.get(path);
    const rows = change(Array.isArray(held) && held.length ? Array.from(held) : [{}]);
    this.typed.writeList(path, rows);
    this.change(withId(table.id), (painted) => this.painter.table(painted as TableComponent));
  }

  /* Look-ups */

  filler(): (key: Key, value: unknown) => void {
    return this.typed.filler();
  }

  choicesOf(typeName: string): readonly Choice[] {
    return this.page.host.schema.choices('', typeName) ?? [];
  }

  looksUp(work: Promise<void>): Promise<void> {
    const own = work.finally(() => this.lookUps.delete(own));
    this.lookUps.add(own);
    return own;
  }

  /* Store access: what comes after the drawing has gone is dropped */

  getData: StoreAccess['getData'] = (key, store) => this.access.getData(key, store);
  getFromCanvasStore: StoreAccess['getFromCanvasStore'] = (key, row) => this.access.getFromCanvasStore(key, row);
  getFromPassStore: StoreAccess['getFromPassStore'] = (key) => this.access.getFromPassStore(key);

  setToCanvasStore(key: Key, value: unknown): void {
    if (this.isCurrent) this.access.setToCanvasStore(key, value);
  }

  setToPassStore(key: Key, value: unknown): void {
    if (this.isCurrent) this.access.setToPassStore(key, value);
  }

  deleteFromCanvasStore(key: Key): void {
    if (this.isCurrent) this.access.deleteFromCanvasStore(key);
  }

  setGlobalContext(key: Key, value: unknown): void {
    if (this.isCurrent) this.access.setGlobalContext(key, value);
  }
}
