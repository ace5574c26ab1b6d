import type { RouteParams } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';
import { hasRenderSideEffect } from './canvasFacts';
import { CanvasReader } from './canvasReader';
import { changesUnderWay, returnChanged } from './changes';
import { keepOnDevice, readDevice } from './deviceData';
import { Display } from './display';
import { type Drawing, screenOfApp } from './drawing';
import type { Host } from './host';
import { PassedData } from './listRecords';
import type { DrawOptions, Page } from './page';
import { saveLeftFields } from './saveAction';
import type { Values } from './schema';
import { CanvasStore, type CanvasStoreHolder, enterStores, onClear } from './stores';
import { copy } from './tree';
import type { Key } from './types';

/** Name of a canvas, or the name and data to pass to it. */
export type InitialRoute = string | readonly [canvas: string, data: Values];

const partsOf = (route?: InitialRoute) => (typeof route === 'string' || !route ? ([route] as const) : route);

/** What a canvas passes to the page that it opens, until the runtime of that page is mounted. */
let nextPage: { by: Runtime; canvasName: string; passed: PassedData } | null = null;

/** The main screen is open only once: going there closes all screens above it. */
const isHome = (route: RouteName): boolean => route === RouteNames.MAIN_ROUTE;

/** Runs the canvases of one route: where the user comes from, where they go, and what the page needs once they are back. */
export class Runtime implements CanvasStoreHolder, Page {
  /** Data that was passed to this page. Each page has its own copy. */
  passed = new PassedData();
  readonly reader = new CanvasReader(this);
  readonly display: Display = new Display(this);
  private isMounted = false;
  /** The page below, until it knows that the user has left this one. */
  private opener: Runtime | null = null;
  /** What the user has opened from here and not left yet. */
  private above: 'nothing' | 'canvas' | 'screen' = 'nothing';
  private cleanups: (() => void)[] = [];

  constructor(
    readonly host: Host,
    first?: InitialRoute,
  ) {
    this.display.prepare(this.nameOf(first));
  }

  get store(): CanvasStore {
    return this.display.drawing?.store ?? new CanvasStore(this.passed);
  }

  changed(): void {
    this.display.changed();
  }

  report(error: unknown, message?: string): void {
    const caught = error instanceof Error ? error : new Error(String(error));
    this.host.onCaughtError?.(caught, message ?? caught.message);
  }

  keepOnDevice(key: Key, value: unknown): void {
    keepOnDevice(key, value, this.host.localStorage).catch((error) => this.report(error));
  }

  async draw(canvasName: string, options?: DrawOptions): Promise<void> {
    if (this.isMounted) await this.display.draw(canvasName, options);
  }

  /* Opening */

  /** Returns the function that unmounts it. */
  mount(initialRoute?: InitialRoute): () => void {
    this.isMounted = true;
    const opened = nextPage?.canvasName === initialRoute ? nextPage : null;
    nextPage = null;
    this.opener = opened?.by ?? null;
    this.cleanups = [
      enterStores(this),
      onClear(() => this.display.stop()),
      returnChanged.onChanged(() => {
        if (this.host.navigation.isFocused()) void this.display.trackUpdate(this.bringUpToDate());
      }),
      changesUnderWay.onChanged(() => {
        this.reader.forgetAnswers();
        this.display.noteChanges();
      }),
    ];
    void (opened ? this.begin(initialRoute, opened.passed) : this.open(initialRoute));
    return () => this.unmount();
  }

  /** Opens a canvas from outside, by a link or a card, without the data that was passed to the page before. */
  open(initialRoute?: InitialRoute): Promise<void> {
    this.display.drawing?.hiddenForms.clear();
    return this.begin(initialRoute, new PassedData());
  }

  private async begin(initialRoute: InitialRoute | undefined, passed: PassedData): Promise<void> {
    this.passed = passed;
    const [, data] = partsOf(initialRoute);
    for (const [key, value] of Object.entries(data ?? {})) passed.set(key, copy(value));
    await readDevice(this.host.localStorage).catch((error) => this.report(error));
    await this.draw(this.nameOf(initialRoute));
  }

  /** Without a name, a route opens the first canvas of the workflow. */
  private nameOf(route?: InitialRoute): string {
    const [name = this.host.workflow.canvases[0]?.name ?? ''] = partsOf(route);
    return name;
  }

  private unmount(): void {
    this.isMounted = false;
    this.close();
    for (const leave of this.cleanups) leave();
    // The user left by the device's back button: the canvas below is drawn again, as after `goBack`.
    this.updateOpener();
  }

  /* Coming back */

  /** The user has come back to this page, or its data may have changed while they were here. */
  async bringUpToDate(): Promise<void> {
    const { drawing } = this.display;
    this.reader.forgetAnswers();
    await this.updateCanvas();
    if (drawing === this.display.drawing) await drawing?.runCameBackActions();
  }

  private async updateCanvas(): Promise<void> {
    const { display } = this;
    const { drawing } = display;
    const { record } = this.passed;
    const drawAgain = () => this.draw(display.request.canvas, { staysOnFailure: true });
    if (this.above === 'screen') this.above = 'nothing';
    const isGone = drawing?.facts.list && record?.index === null;
    if (isGone || this.host.readsOnFocus || display.isErrorCard) return drawAgain();
    // After the device's back button: the canvas above draws this one again when it closes.
    if (!drawing?.isReady || this.above === 'canvas') return;
    if (drawing.definition.followsScreens) return this.drawIfOutdated(drawing);
    if (!hasRenderSideEffect(drawing.definition)) await display.updateInPlace(drawing);
  }

  /** For a canvas on which the user decides something by what it shows (`followsScreens`). */
  private async drawIfOutdated(drawing: Drawing): Promise<void> {
    const { display } = this;
    const { request } = display;
    const isLeft = () => request !== display.request || this.above === 'canvas';
    await drawing.whenAnswered();
    if (isLeft() || !(await display.isOutdated(drawing)) || isLeft()) return;
    const name = drawing.definition.listedOn ?? request.canvas;
    await this.draw(name, { cameBackFrom: screenOfApp, staysOnFailure: true });
  }

  /** Draws the canvas below again, once, when this route is closed. */
  private updateOpener(): void {
    const { opener } = this;
    this.opener = null;
    if (!opener) return;
    opener.above = 'nothing';
    const { display } = opener;
    const cameBackFrom = this.display.request.canvas;
    void display.trackUpdate(opener.draw(display.request.canvas, { cameBackFrom }));
  }

  /* Leaving */

  /** The page is left for good. */
  private close(): void {
    const { drawing } = this.display;
    if (drawing?.isCurrent) saveLeftFields(drawing);
    this.display.stop();
  }

  /** A late response must not take the user away from another screen: the step waits until they are back. */
  private whenFocused(step: () => void): void {
    const { drawing } = this.display;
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
      nextPage = { by: this, canvasName, passed: this.passed.copyForNextPage(onView) };
      this.above = 'canvas';
      this.host.navigation.push(this.host.appRouteId, { initialRoute: canvasName });
    });
  }

  exit(route: RouteName, params: RouteParams, isReplacing: boolean): void {
    this.whenFocused(() => {
      const { opener } = this;
      // The page below updates itself when the user comes back from the screen.
      if (isReplacing) this.opener = null;
      if (isHome(route)) return this.host.navigation.navigate(route, params);
      if (isReplacing) {
        if (opener) opener.above = 'nothing';
        return this.host.navigation.replace(route, params);
      }
      this.above = 'screen';
      // Without a name, a record can't be told from another one that is added meanwhile.
      if (this.display.drawing?.definition.namedBy) this.passed.record?.noteLeaving();
      this.host.navigation.push(route, params);
    });
  }

  /** Goes back to a tab with unsaved input, which would otherwise be lost. False if there is none. */
  backToTyped(): boolean {
    const isBack = this.display.restoreTab();
    // Only after it is shown, since this request may fail, too.
    if (isBack) void this.draw(this.display.request.canvas, { cameBackFrom: screenOfApp, staysOnFailure: true });
    return isBack;
  }

  goBack(): void {
    this.whenFocused(() => {
      const { display } = this;
      if (this.backToTyped()) return;
      if (this.host.navigation.below() === undefined) {
        // If there is no screen below, "back" on an error card retries.
        if (display.isErrorCard) void this.draw(display.request.canvas);
        return;
      }
      this.close();
      this.host.navigation.goBack();
      this.updateOpener();
    });
  }

  clearStack(): void {
    this.whenFocused(() => this.host.navigation.popToTop());
  }
}
