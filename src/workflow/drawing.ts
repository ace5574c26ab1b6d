import { naming } from '@/app/naming';
import { type Holds, readTyped } from '@/services/typedText';
import { changesSoFar } from './changes';
import { changeComponent, eachComponent, findComponent, keepSame, type Test } from './components';
import { typeDate, wholeDate, withRupeeSign } from './format';
import { Known } from './known';
import { editsRecord, movesSoFar } from './listRecords';
import { Event } from './names';
import type { Opening } from './openings';
import type { Page } from './page';
import { isSupported, Painter } from './paint';
import { isSavedSince, moment, type Sent } from './saves';
import type { RecordList } from './schema';
import { CanvasStore, placeOf, storeAccess } from './stores';
import type { FilingRequest } from './transport';
import { copy, isWithin, valueAt } from './tree';
import type {
  Action,
  Canvas,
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

const withId =
  (id: string | undefined): Test =>
  (component) =>
    id !== undefined && component.id === id;

const isSheet = ({ componentType }: Component) => componentType === 'BottomSheet' || componentType === 'ConfirmAlert';

const openSheets = (canvas: PaintedCanvas): Set<string> =>
  new Set([...eachComponent(canvas)].flatMap((each) => (each.id && isSheet(each) && !each.isHidden ? [each.id] : [])));

export const isDate = ({ fieldType, attributes }: FieldComponent): boolean =>
  fieldType === 'dateInput' || attributes?.formatDate === true;

/** A text as the field keeps it: amounts without signs, dates with their slashes. */
function shape(field: FieldComponent, before: string, text: string): string {
  if (isDate(field)) return typeDate(before, text);
  return readTyped(holdsOf(field), before, text, field.maxLength);
}

export function holdsOf({ holds, attributes, allCaps, keyPadType }: FieldComponent): Holds {
  if (holds) return holds;
  if (attributes?.formatRupee) return 'rupeesAndPaise';
  if (attributes?.textContentType === 'password') return 'exact';
  if (allCaps) return 'code';
  return keyPadType === 'Numeric' ? 'digits' : keyPadType === 'Email' ? 'address' : 'text';
}

/** The same once it is typed: "12." is 12, and "4/03/2023" the fourth. */
function settledText(field: FieldComponent, text: string): string {
  if (isDate(field)) return wholeDate(text);
  if (holdsOf(field) === 'exact') return text;
  return field.attributes?.formatRupee ? text.replace(/\.$/, '') : text.trimEnd();
}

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
  readonly painter: Painter;
  canvas: PaintedCanvas;
  isCurrent = true;
  isReady = false;
  /** As of which moves of records its data are. */
  readAt = movesSoFar();
  /** The same for changes to the return. */
  changesRead = changesSoFar();
  /** The list of which it edits a record. */
  list: RecordList | undefined;
  known = new Known(null);
  /** The same for saves that wait for their turn: they build on what those before them have sent. */
  readonly knownInTurn = new Set<Known>();
  /** By their mutations, requests to enter a new record of which nobody knows whether they have arrived. */
  readonly unheard = new Map<string, FilingRequest>();
  /** What was told here of the last save that failed, and when. */
  complaint: { texts: string[]; at: number } | undefined;
  /** Of the same form, by their canvases: tabs that the user has left by a tap, with what was typed there. */
  leftTabs = new Map<string, Drawing>();

  private readonly access: StoreAccess = storeAccess(() => this.store);
  /** Components whose taps are still being carried out, with how much of it is left. */
  private readonly busy = new Map<string, number>();
  /** Components that a function of the app has switched off while it works. */
  private readonly switchedOff = new Set<string>();
  /** The sheets that are open. */
  private readonly sheets = new Map<string, Opening>();
  /** Components whose tap opened a sheet that the user has closed since: whoever does not wait is led nowhere. */
  private readonly unwaited = new Set<string>();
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
  /** The field that the user is typing in. */
  private typing: FieldComponent | undefined;
  /** When the user last wrote to a place. */
  private readonly typed = new Map<Key, number>();

  constructor(
    readonly page: Page,
    private readonly carryOut: CarryOut,
    readonly definition: Canvas,
    private readonly header: Header | undefined,
    /** Canvas that the user has just left for this one, until something is tapped here. */
    public cameBackFrom?: string,
  ) {
    this.store = new CanvasStore(page.passed);
    const { schema, width } = page.host;
    this.painter = new Painter({
      store: this.store,
      schema,
      width,
      editsRecord: editsRecord(definition),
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

  /** Away from here nobody sees which page it is about. */
  tell(text: string): void {
    const { header } = this.canvas;
    this.page.host.toast(naming({ isFocused: () => this.isOnView }, header?.screenTitle ?? header?.title, text));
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
    const isLater = ({ at, by }: Opening) => at > since && (component === undefined || by !== component);
    return this.isCurrent && [...this.sheets.values()].some(isLater);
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

  private get isToldHere(): boolean {
    const tells = (each: Component) => each.componentType === 'BottomSheet' && each.tellsEnd === true && !each.isHidden;
    return this.isCurrent && (this.awaited.size > 0 || findComponent(this.canvas, tells) !== undefined);
  }

  /** Resolves once the user has heard here of what they have asked for here. */
  async whenTold(): Promise<void> {
    while (this.isToldHere) await new Promise<void>((told) => this.waiting.push(told));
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
    this.noteSheets();
    this.page.changed();
    if (done) void Promise.resolve().then(done);
  }

  rePaintCanvas(done?: () => void): void {
    this.sheets.clear();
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
    this.showCanvas(this.withSheets(painted), done);
    this.isPainting = false;
    this.wake();
    const { actions } = this.definition;
    if (actions) void this.start({ componentType: 'View', components: [] }, Event.Render, actions);
    this.runRenderActions(this.canvas);
    this.depth -= 1;
  }

  /**
   * Paints what was changed elsewhere. A field that was locked by that, as a PAN that was linked, is the user's no more:
   * it shows what the server has.
   */
  paintNewer(answer: object): void {
    const lockedBefore = this.lockedNodes();
    this.paintBelowSheets();
    for (const node of this.lockedNodes()) {
      if (!lockedBefore.has(node) && this.typed.delete(node)) this.store.set(node, copy(valueAt(answer, node)));
    }
  }

  private lockedNodes(): Set<Key> {
    const fields = [...eachComponent(this.canvas)].filter((each) => each.componentType === 'Field');
    return new Set(fields.filter(({ disabled }) => disabled).map(({ node }) => node));
  }

  /** The sheets that were opened stay as they are, also those that no definition holds. */
  private withSheets(painted: PaintedCanvas): PaintedCanvas {
    let canvas = painted;
    for (const [id, { at }] of this.sheets) {
      const held = at > 0 && findComponent(this.canvas, withId(id));
      if (!held) continue;
      if (findComponent(canvas, withId(id))) canvas = changeComponent(canvas, withId(id), () => held);
      else canvas = { ...canvas, components: [...canvas.components, held] };
    }
    return canvas;
  }

  refresh(): Promise<void> {
    return this.isCurrent ? this.page.draw(this.definition.name) : Promise.resolve();
  }

  forceUpdate(): void {
    this.page.changed();
  }

  isAsRead(nodes: readonly Key[]): Promise<boolean> {
    return this.page.isAsRead(this, nodes);
  }

  change(test: Test, change: (component: Component) => Component | null): void {
    this.showCanvas(changeComponent(this.canvas, test, change));
  }

  /* Sheets */

  /** Whoever changes the canvas, and however: what is open then counts. */
  private noteSheets(): void {
    const open = openSheets(this.canvas);
    for (const [id, opening] of [...this.sheets]) {
      if (open.has(id)) continue;
      if (!this.isPainting) opening.closedBy = this.acting ?? 'user';
      if (opening.by && opening.closedBy === 'user') this.unwaited.add(opening.by);
      this.sheets.delete(id);
      this.wake();
    }
    for (const id of open) {
      if (!this.sheets.has(id)) this.sheets.set(id, { at: this.isPainting ? 0 : moment(), by: this.acting });
    }
  }

  /** The opening of the sheet that a component stands in. */
  openingAround({ id }: Component): Opening | undefined {
    const around = [...this.sheets].filter(([sheet]) => id?.startsWith(`${sheet}/`));
    return around.sort(([a], [b]) => b.length - a.length)[0]?.[1];
  }

  hasStoppedWaiting({ id }: Component): boolean {
    return id !== undefined && this.unwaited.has(id);
  }

  /** Whether the user has tapped something else since: an answer to the earlier tap leads nowhere any more. */
  hasMovedOn({ id }: Component, since: number): boolean {
    return this.lastTap !== undefined && this.lastTap.at > since && this.lastTap.id !== id;
  }

  /** Whether a sheet was opened after `since`, by another tap than the component's own: late answers leave it alone. */
  isNewSheet({ id }: Component, since: number, component: Component): boolean {
    const opening = id ? this.sheets.get(id) : undefined;
    return opening !== undefined && opening.at > since && opening.by !== component.id;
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
  lentTo(component: Component): KestrilInstance {
    const since = moment();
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

  changeNamed(name: string, change: (component: Component) => Component | null): void {
    this.change((component) => component.name === name, change);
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
    if (component.id) this.unwaited.delete(component.id);
    if (this.typing) this.settle(this.typing);
    this.lastTap = { id: component.id, at: moment() };
    await this.start(component, Event.Click);
  }

  select(option: Component): Promise<void> {
    return this.start(option, Event.MenuSelect);
  }

  /** Draws the tab's canvas in place. What was typed here is not saved yet, and waits for whoever comes back or saves. */
  openTab(tab: TabComponent): void {
    if (this.typing) this.settle(this.typing);
    if (!this.isBlank) this.leftTabs.set(this.definition.name, this);
    void this.page.draw(tab.canvasId);
  }

  blur(component: Component): Promise<void> {
    if (component.componentType === 'Field') this.settle(component);
    return this.start(component, Event.Blur);
  }

  /** A text that nobody goes on typing. A tap on a button comes before the blur, or without one: phones keep the keyboard. */
  private settle(field: FieldComponent): void {
    if (this.typing?.id === field.id) this.typing = undefined;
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
    this.typed.set(component.node, moment());
    this.store.set(component.node, value);
    await this.start(component, Event.Change);
  }

  /** A text as the field stores it. */
  async type(field: FieldComponent, text: string): Promise<void> {
    this.typing = field;
    await this.enter(field, shape(field, this.shown(field), text));
  }

  /** The amounts in the open list below a total. */
  partsOf({ table }: FieldComponent): FieldComponent[] {
    return [...eachComponent(table)].filter(
      (part): part is FieldComponent => part.componentType === 'Field' && Boolean(part.attributes?.formatRupee),
    );
  }

  /** What a total comes to. It is typed, unless a part of it is given: without its parts nothing is left of such a one. */
  private totalOf(field: FieldComponent): unknown {
    const parts = this.partsOf(field);
    const amounts = parts.flatMap(({ node }) => this.store.get(node) || []);
    if (!amounts.length) {
      const hadParts = parts.some(({ node }) => this.known.has(node));
      return hadParts || (field.table && field.disabled) ? '' : this.store.get(field.node);
    }
    const paise = amounts.reduce<number>((sum, amount) => sum + Math.round((Number(amount) || 0) * 100), 0);
    return (paise / 100).toFixed(paise % 100 ? 2 : 0);
  }

  /** A total whose parts were taken away is saved as it is shown: the server may still know what was typed before them. */
  emptyTotals(): void {
    for (const field of eachComponent(this.canvas)) {
      if (field.componentType !== 'Field' || !field.table || field.disabled) continue;
      if (this.totalOf(field) === '') this.store.set(field.node, '');
    }
  }

  /** What a field shows. */
  shown(field: FieldComponent): string {
    const held = this.totalOf(field);
    const text = held === undefined || held === null ? '' : String(held);
    if (!field.attributes?.formatRupee) return text;
    return text === '0' ? '' : withRupeeSign(text);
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
    // Without its parts the total is what it was with them.
    if (this.partsOf(field).length) await this.enter(field, this.totalOf(field));
    await this.press(icon);
    // Whether the total or its parts count is the user's word, as the amounts are.
    for (const action of icon.actions ?? []) {
      if (action.actionType === 'SetData' && !action.store) this.typed.set(action.key, moment());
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
    const held = this.store.get(path);
    // The rows go as a whole from now on: what was typed into one of them may stand in another place.
    for (const key of [...this.typed.keys()]) if (isWithin(key, path)) this.typed.delete(key);
    this.typed.set(path, moment());
    this.store.set(path, change(Array.isArray(held) && held.length ? Array.from(held) : [{}]));
    this.change(withId(table.id), (painted) => this.painter.table(painted as TableComponent));
  }

  /* Typed values */

  filler(): (key: Key, value: unknown) => void {
    const askedAt = moment();
    return (key, value) => {
      if ((this.typed.get(key) ?? 0) > askedAt) return;
      this.typed.set(key, moment());
      this.store.set(key, value);
    };
  }

  looksUp(work: Promise<void>): Promise<void> {
    const own = work.finally(() => this.lookUps.delete(own));
    this.lookUps.add(own);
    return own;
  }

  /** Nothing was typed into it. */
  get isBlank(): boolean {
    return this.typed.size === 0;
  }

  typedSince(moment: number): Key[] {
    return [...this.typed].filter(([, at]) => at > moment).map(([key]) => key);
  }

  /** Whether the user has written there since the last save of this record took it, be it what stood there before. */
  hasUnsaved(root: Key, record?: unknown): boolean {
    return [...this.typed].some(([key, at]) => isWithin(key, root) && !isSavedSince(key, at, record));
  }

  /** Nobody knows whether the server has taken these: they go with the next save, whatever they are by then. */
  noteUnsure(nodes: Key[]): void {
    for (const node of nodes) this.typed.set(node, moment());
  }

  /** What the validation said of the earlier value no longer counts. */
  hasTyped(node: Key): boolean {
    return this.typed.has(node);
  }

  /** An answer does not undo what the user typed after the request had left. */
  keepTyped(since: number, write: () => void): void {
    const kept = this.typedSince(since).map((key) => [key, this.store.get(key)] as const);
    write();
    for (const [key, value] of kept) this.store.set(key, value);
  }

  /** Goes on with what the user typed into an earlier drawing of this canvas. */
  takeOver(earlier: Drawing, isKept: (key: Key, typedAt: number) => boolean): void {
    for (const [key, at] of earlier.typed) {
      if (!isKept(key, at)) continue;
      this.typed.set(key, at);
      this.store.set(key, copy(earlier.store.get(key)));
    }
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
