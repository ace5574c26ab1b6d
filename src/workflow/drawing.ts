import { withSubject } from '@/app/messages/withSubject';
import { valueAt } from '@/services/valueAt';
import type { CanvasFacts } from './canvasFacts';
import type { ReadAt } from './canvasReader';
import { changeComponent, eachComponent, findComponent, keepSame, type Test, withId } from './components';
import { heldIn, isDate, readField, settledText, shownIn } from './fields';
import { editsRecord } from './listRecords';
import { Event } from './names';
import type { Page } from './page';
import { isSupported, Painter } from './paint';
import { nextTick, type Save, type Sent } from './saves';
import type { RecordList } from './schema';
import { ServerState } from './serverState';
import { Sheets } from './sheets';
import { CanvasStore, placeOf, storeAccess } from './stores';
import { Taps } from './taps';
import type { FilingRequest } from './transport';
import { copy, lastSegment } from './tree';
import { Typed } from './typed';
import type {
  Action,
  Canvas,
  Choice,
  Component,
  FieldComponent,
  KestrilInstance,
  Key,
  PaintedCanvas,
  StoreAccess,
  TabComponent,
  TableComponent,
} from './types';
import { Waiting } from './waiting';

type Input = Extract<Component, { node: Key }>;

/** Value of `cameBackFrom` if the user came from a screen of the app, not from a canvas. */
export const screenOfApp = 'screenOfApp';

/** Painting a canvas may cause another painting. This limit ends an endless loop. */
const deepestRepaint = 10;

/** Runs the actions of one trigger, or those that follow an answer. */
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
  readonly taps = new Taps();
  readonly sheets = new Sheets();
  readonly painter: Painter;
  canvas: PaintedCanvas;
  /** "replaced": another drawing is shown, and late responses change nothing any more. */
  private phase: 'unpainted' | 'shown' | 'replaced' = 'unpainted';
  readAt: ReadAt;
  /** What the server has, as far as this drawing knows. */
  serverState = new ServerState(null);
  /** The same for each save that has not succeeded yet. It also knows what the saves before it have stored. */
  readonly unsavedStates = new Set<ServerState>();
  /** By mutation, requests that create a record and whose outcome is unknown. */
  readonly unacknowledged = new Map<string, FilingRequest>();
  /** The running save of a field that the user has left. */
  leftField: Save | undefined;
  /** When a mutation that saves no form has failed here, such as a deletion. */
  mutationFailedAt = 0;
  /**
   * By canvas, drawings with unsaved input that are not shown now: other tabs of this form, and a form that an error card
   * has replaced.
   */
  hiddenForms = new Map<string, Drawing>();

  private readonly access: StoreAccess = storeAccess(() => this.store);
  /** Those who wait for the user to finish something here. */
  private readonly waiting = new Waiting();
  private isPainting = false;
  private depth = 0;

  constructor(
    readonly page: Page,
    /** `runActions`, which itself imports this file. */
    private readonly carryOut: CarryOut,
    readonly facts: CanvasFacts,
    /** Canvas that the user has just left for this one, until something is tapped here. */
    public cameBackFrom?: string,
  ) {
    const { definition } = facts;
    this.store = new CanvasStore(page.passed);
    this.readAt = page.reader.now();
    this.typed = new Typed(this.store);
    const { schema, width } = page.host;
    this.painter = new Painter({
      store: this.store,
      schema,
      width,
      editsRecord: editsRecord(definition),
      place: () => this.readAt.index,
      report: (error) => page.report(error),
    });
    this.canvas = { name: definition.name, components: [] };
  }

  get definition(): Canvas {
    return this.facts.definition;
  }

  /** The list, if it edits a record of one. */
  get list(): RecordList | undefined {
    return this.facts.list;
  }

  get isCurrent(): boolean {
    return this.phase !== 'replaced';
  }

  get isReady(): boolean {
    return this.phase === 'shown';
  }

  end(): void {
    this.phase = 'replaced';
    this.waiting.wake();
  }

  /** To be called before a replaced drawing is shown again. */
  reopen(): void {
    this.phase = 'unpainted';
  }

  get isOnView(): boolean {
    return this.isCurrent && this.page.host.navigation.isFocused();
  }

  /** On another screen the user does not see which page and record a text is about, so it names them. */
  tell(text: string, about?: unknown): void {
    const { header } = this.canvas;
    const name = [header?.screenTitle ?? header?.title, this.painter.nameOfRecord(this.definition)];
    const named = withSubject({ isFocused: () => this.isOnView }, name.filter(Boolean).join(', '), text);
    this.page.host.toast(named, about);
  }

  /** In `handleFor`: false once the user has tapped something else. */
  readonly isWaitedFor = true;

  /** Whether drawing the canvas again, as was asked at `since`, would undo what the user is doing now. */
  isHeldUp(since: number): boolean {
    return (this.isCurrent && this.taps.busy.length > 0) || this.isCoveredSince(since);
  }

  /** Whether a sheet has been opened since, other than by this component. */
  isCoveredSince(since: number, component?: string): boolean {
    return this.isCurrent && this.sheets.wasOpenedSince(since, component);
  }

  /** Resolves once no tap is being carried out, and the sheets that were opened after `since` are closed. */
  whenIdle(since: number): Promise<void> {
    return this.waiting.until(() => !this.isHeldUp(since));
  }

  awaits<T>(answer: Promise<T>): Promise<T> {
    return this.taps.awaits(answer).finally(() => this.waiting.wake());
  }

  /** Resolves once the user has read here the answers to what they have asked for here. */
  whenAnswered(): Promise<void> {
    const tells = (each: Component) => each.componentType === 'BottomSheet' && each.tellsEnd === true && !each.isHidden;
    return this.waiting.until(
      () => !this.isCurrent || !(this.taps.isAwaitingAnswer || findComponent(this.canvas, tells)),
    );
  }

  /** Whether the user has just left this canvas for the one that is drawn here. */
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
    for (const id of this.taps.busy) shown = changeComponent(shown, withId(id), (held) => ({ ...held, isBusy: true }));
    this.canvas = keepSame(this.canvas, shown);
    if (this.sheets.follow(this.canvas, this.taps.acting, this.isPainting)) this.waiting.wake();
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
    const painted = this.painter.canvas(this.definition, this.facts.header);
    this.phase = 'shown';
    this.isPainting = true;
    this.showCanvas(this.sheets.keptOn(painted, this.canvas), done);
    this.isPainting = false;
    this.waiting.wake();
    const { actions } = this.definition;
    if (actions) void this.start({ componentType: 'View', components: [] }, Event.Render, actions);
    this.runRenderActions(this.canvas);
    this.depth -= 1;
  }

  /**
   * Paints what was changed on another page or device. If that has locked a field, such as the PAN once it is linked,
   * the field shows the server's value instead of what the user has typed.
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

  isSameOnServer(nodes: readonly Key[]): Promise<boolean> {
    return this.page.reader.isSameOnServer(this, nodes);
  }

  change(test: Test, change: (component: Component) => Component | null): void {
    this.showCanvas(changeComponent(this.canvas, test, change));
  }

  changeNamed(name: string, change: (component: Component) => Component | null): void {
    this.change((component) => component.name === name, change);
  }

  /* Taps */

  /**
   * The drawing for a function of the app. What that opens counts as opened by its component. If it paints late, sheets
   * that were opened since stay open.
   */
  handleFor(component: Component): KestrilInstance {
    const since = nextTick();
    const hasMovedOn = () => this.taps.hasMovedOn(component, since);
    const replaced: Partial<KestrilInstance> = {
      get isWaitedFor() {
        return !hasMovedOn();
      },
      showCanvas: (canvas, done) => this.taps.actFor(component, () => this.showCanvas(canvas, done)),
      rePaintCanvas: (done) =>
        this.taps.actFor(component, () => {
          if (this.isCoveredSince(since, component.id)) this.paintBelowSheets(done);
          else this.rePaintCanvas(done);
        }),
    };
    return new Proxy<KestrilInstance>(this, {
      get: (drawing, name, lent) => Reflect.get(Object.hasOwn(replaced, name) ? replaced : drawing, name, lent),
    });
  }

  /** Takes no further tap until each `hold` has had its `release`. */
  hold({ id }: Component): void {
    if (!id) return;
    this.taps.hold(id);
    this.showCanvas(this.canvas);
  }

  /** Called after a function of the app has run. If it has disabled its button, only that function enables it again. */
  noteSwitchedOff({ id }: Component): void {
    const held = findComponent(this.canvas, withId(id));
    if (id && held && 'disabled' in held && held.disabled) this.taps.switchOff(id);
  }

  /** The last `release` enables a button or card again, unless a function of the app has disabled it. */
  release({ id, componentType }: Component): void {
    if (!id) return;
    const state = this.taps.release(id);
    if (state === 'held') return;
    const isTappable = componentType === 'Button' || componentType === 'SimpleCard';
    const enabled = state === 'free' && isTappable ? { disabled: false } : {};
    this.change(withId(id), ({ isBusy: _, ...held }) => ({ ...held, ...enabled }) as Component);
    this.waiting.wake();
  }

  /* Events */

  runRenderActions(part: unknown): void {
    for (const component of [...eachComponent(part)]) {
      if (!this.isReady) return;
      void this.start(component, Event.Render);
    }
  }

  /** For what a canvas shows besides the data of the return: the server may have something newer. */
  runCameBackActions(): Promise<void> {
    return this.start({ componentType: 'View', components: [] }, Event.CameBack, this.definition.actions);
  }

  private start(component: Component, trigger: Event, actions = component.actions ?? []): Promise<void> {
    const triggered = actions.filter((action) => isSupported(action) && (action.triggerOn ?? Event.Click) === trigger);
    if (!triggered.length || !this.isReady) return Promise.resolve();
    return this.carryOut(this, component, triggered, trigger);
  }

  /** Runs the actions that follow an answer, as if after a tap. Does nothing once the drawing has been replaced. */
  async run(component: Component, actions: Action[], sent?: Sent): Promise<void> {
    if (this.isReady) await this.carryOut(this, component, actions.filter(isSupported), Event.Click, sent);
  }

  async press(component: Component): Promise<void> {
    // A tap on a canvas that another screen covers is the second half of a double tap.
    if (this.taps.isBusy(component) || !this.page.host.navigation.isFocused()) return;
    this.cameBackFrom = undefined;
    this.sheets.resume(component);
    this.settleAll();
    // A button that saves the page saves the field, too.
    if (!component.actions?.some(({ actionType }) => actionType === 'SaveAction')) this.leaveField();
    this.taps.note(component);
    await this.start(component, Event.Click);
  }

  select(option: Component): Promise<void> {
    return this.start(option, Event.MenuSelect);
  }

  /** Draws the tab's canvas in place. What the user typed here stays until they come back to it or save the form. */
  openTab(tab: TabComponent): void {
    this.settleAll();
    this.leaveField();
    // The tab's fields are removed, so no blur follows.
    this.typed.field = undefined;
    if (!this.typed.isUntouched) this.hiddenForms.set(this.definition.name, this);
    void this.page.draw(tab.canvasId);
  }

  blur(component: Component): Promise<void> {
    const isLeft = this.typed.field === 'left';
    this.typed.field = undefined;
    if (isLeft) return Promise.resolve();
    if (component.componentType === 'Field') this.settle(component);
    return this.start(component, Event.Blur);
  }

  /** Phones keep the focus in a field when the user taps something else. Its blur comes late, or never if it is removed. */
  private leaveField(): void {
    const { field } = this.typed;
    if (!field || field === 'left') return;
    void this.blur(field);
    this.typed.field = 'left';
  }

  /** A tap on a button ends the typing, though phones keep the keyboard open and a browser reports the blur later. */
  private settleAll(): void {
    for (const field of [...eachComponent(this.canvas)]) {
      if (field.componentType === 'Field' && this.typed.has(field.node)) this.settle(field);
    }
  }

  /** Stores a text in its final form once the user has finished typing it. */
  private settle(field: FieldComponent): void {
    const held = this.store.get(field.node);
    if (typeof held !== 'string') return;
    const settled = settledText(field, held);
    if (settled === held) return;
    // Only now can the actions of the canvas check the whole date.
    if (isDate(field)) void this.enter(field, settled);
    else this.store.set(field.node, settled);
  }

  /** Stores what the user chose or typed, then runs the canvas's actions for a change. */
  async enter(component: Input, value: unknown): Promise<void> {
    if (!this.isCurrent) return;
    const { node } = component;
    this.typed.write(node, value);
    // A text that was emptied again is no input: a document may fill in the field, but no save or look-up from before.
    const isIdle = !this.unsavedStates.size && !this.typed.lookUps.size;
    if (value === '' && isIdle && this.serverState.isUnchanged(node, value)) this.typed.forget(node);
    const field = lastSegment(node);
    if ([this.definition.namedBy].flat().includes(field)) this.page.passed.record?.names.set(field, value);
    await this.start(component, Event.Change);
  }

  /** A text as the field stores it. */
  async type(field: FieldComponent, text: string): Promise<void> {
    this.typed.field = field;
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
    // With its list closed, the field shows the total.
    this.store.set(field.node, heldIn(field, this.store));
    await this.press(icon);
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
    return this.typed.looksUp(work);
  }

  /* Store access: once the drawing has been replaced, nothing is written any more */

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
