import { createEventBus } from '@/services/eventBus';
import { runActions } from './actions';
import { type CanvasFacts, factsOf, frameOf, hasRenderSideEffect, isForm, showsSums } from './canvasFacts';
import { changeCount, isChangingElsewhere } from './changes';
import { Drawing } from './drawing';
import { fill, keepInput, update } from './drawingData';
import { failedCard, goneCard, unreachableCard, unsupportedCard } from './errorCards';
import type { DrawOptions, Page } from './page';
import { isSupported } from './paint';
import { allEnded, nextTick } from './saves';
import { Unreachable } from './transport';
import type { Canvas, PaintedCanvas } from './types';

/** What the screen renders: a painted canvas, and the drawing that handles its events. */
export interface View {
  /** The data is still loading. `canvas` is the frame, if the canvas has one: title, tabs and bottom buttons. */
  isLoading: boolean;
  /** For the placeholders: the canvas will show fields, not cards. */
  isForm: boolean;
  /** The sums or records on the page don't yet include a change that the user has just made. */
  isBehind: boolean;
  /** The last read failed, and should be repeated while the user stays. */
  hasReadFailed: boolean;
  canvas: PaintedCanvas | null;
  drawing: Drawing | null;
}

/** For `read`: it waits for every sheet that the user has opened. */
const ALL_SHEETS = 0;

/** What a page shows: one canvas after the other, and their placeholders and error cards. */
export class Display {
  drawing: Drawing | null = null;
  /**
   * The canvas that was requested last. An error card may be shown in its place. Each request is another object, so
   * that late responses to earlier ones are recognised.
   */
  request: { canvas: string; cameBackFrom?: string } = { canvas: '' };
  /** Set while a canvas is loading. Its frame has the parts that need no data. */
  private loading: { frame?: Drawing; isForm: boolean } | null = { isForm: false };
  private hasReadFailed = false;
  /** The newest call of `updateInPlace`. */
  private newestUpdate: object | undefined;
  /** The number of running updates after the user has come back, or after a change elsewhere. */
  private updatesRunning = 0;
  private view: View;
  private readonly viewChanged = createEventBus<void>();

  constructor(private readonly page: Page) {
    this.view = this.currentView;
  }

  /* The view */

  subscribe = (listener: () => void): (() => void) => this.viewChanged.onChanged(listener);

  getView = (): View => this.view;

  changed(): void {
    this.view = this.currentView;
    this.viewChanged.notifyChanged();
  }

  private get currentView(): View {
    const { loading, hasReadFailed, isBehind } = this;
    const drawing = (loading ? loading.frame : this.drawing) ?? null;
    const canvas = drawing?.canvas ?? null;
    return { isLoading: loading !== null, isForm: loading?.isForm ?? false, isBehind, hasReadFailed, canvas, drawing };
  }

  private get isBehind(): boolean {
    const { drawing } = this;
    if (!drawing?.isReady) return false;
    const isFollowing = this.updatesRunning > 0 && drawing.readAt.changes !== changeCount();
    if (!isFollowing && !isChangingElsewhere(drawing)) return false;
    if (showsSums(drawing.definition)) return true;
    // A list without sums lacks the change only if the user comes back from one of its records.
    const { canvas, cameBackFrom } = this.request;
    const above = this.page.host.workflow.canvases.find(({ name }) => name === cameBackFrom);
    return above !== undefined && 'listedOn' in above && above.listedOn === canvas;
  }

  /** The return is being changed, so the sums on the page may be outdated. */
  noteChanges(): void {
    if (this.isBehind !== this.view.isBehind) this.changed();
  }

  /** While the update is running, the page may show outdated sums (`isBehind`). */
  async trackUpdate(reading: Promise<void>): Promise<void> {
    this.updatesRunning += 1;
    this.changed();
    await reading.finally(() => {
      this.updatesRunning -= 1;
      this.changed();
    });
  }

  /** Remembers whether the last read has succeeded. */
  private noteRead(isRead: boolean): void {
    if (this.hasReadFailed !== isRead) return;
    this.hasReadFailed = !isRead;
    this.changed();
  }

  /** Whether a canvas with `followsScreens` shows outdated data. False if the server can't be reached. */
  async isOutdated(drawing: Drawing): Promise<boolean> {
    try {
      const isOutdated = await this.page.reader.isOutdated(drawing);
      this.noteRead(true);
      return isOutdated;
    } catch (error) {
      this.page.report(error);
      this.noteRead(false);
      return false;
    }
  }

  /* Drawing */

  /** Whether an error card is shown in place of the requested canvas. */
  get isErrorCard(): boolean {
    return this.drawing?.isReady === true && this.drawing.definition.name !== this.request.canvas;
  }

  /**
   * Loads the data of a canvas and draws it. If it is the canvas that is shown already, it stays usable meanwhile, and
   * what the user types after `typedSince` is kept. After coming back from another canvas, so is unsaved input.
   */
  async draw(name: string, options: DrawOptions = {}): Promise<void> {
    const { typedSince = nextTick(), cameBackFrom, staysOnFailure = false } = options;
    const before = this.drawing;
    const isSame = before?.isReady && before.definition.name === name;
    // An error card stays while the request is repeated, instead of flickering.
    const stays = isSame || (staysOnFailure && this.isErrorCard && name === this.request.canvas);
    const request = { canvas: name, cameBackFrom };
    this.request = request;
    const isOver = () => this.request !== request;
    const canvas = this.find(name);
    if (!canvas || !isSupported(canvas)) return this.show(this.newDrawing(unsupportedCard));

    const { reader } = this.page;
    const drawing = this.newDrawing(canvas, cameBackFrom);
    // Otherwise the tab that the user has left would stay on screen until these have ended.
    const hasLookUps = Boolean(drawing.hiddenForms.get(name)?.typed.lookUps.size);
    const stored = stays || hasLookUps ? undefined : reader.storedAnswer(drawing.facts);
    if (!stays && !stored) {
      before?.end();
      this.showFrame(drawing.facts);
    }
    let data: Awaited<ReturnType<typeof reader.read>>;
    try {
      data = stored
        ? { answer: stored, readAt: drawing.readAt }
        : await reader.read(drawing.facts, before, typedSince, isOver);
    } catch (error) {
      if (!isOver()) this.showFailure(error, drawing, before, staysOnFailure);
      return;
    }
    if (data === 'gone') return this.show(this.newDrawing(goneCard));
    if (data === 'several') return this.page.draw(canvas.listedOn ?? name);
    if (!data) return;
    this.noteRead(true);
    // Only now, since a save of the tab may have failed meanwhile.
    const tab = drawing.hiddenForms.get(name);
    // Look-ups that are still running fill fields, which count as the user's input.
    for (const earlier of [tab, isSame && before]) if (earlier) await allEnded(earlier.typed.lookUps);
    if (isOver()) return;

    fill(drawing, data);
    drawing.hiddenForms.delete(name);
    if (tab) keepInput(drawing, tab, typedSince, true);
    if (isSame) keepInput(drawing, before, typedSince, cameBackFrom !== undefined);
    this.show(drawing);
    if (stored) await this.updateInPlace(drawing);
  }

  /** The canvas can't be read: an error card is shown, unless the user can go on with the page that they see. */
  private showFailure(error: unknown, drawing: Drawing, shown: Drawing | null, staysOnFailure: boolean): void {
    const { definition, cameBackFrom, hiddenForms } = drawing;
    const { name } = definition;
    this.page.report(error, `Could not read "${name}"`);
    this.noteRead(false);
    const isSame = shown?.isReady && shown.definition.name === name;
    // If only the refresh of a form failed, the user goes on typing in it.
    const isInUse = isSame && cameBackFrom === undefined && isForm(definition);
    if (isInUse || (staysOnFailure && shown?.isReady)) return;
    if (isSame) hiddenForms.set(name, shown);
    this.show(this.newDrawing(error instanceof Unreachable ? unreachableCard : failedCard(name)));
  }

  /**
   * Updates the page with the server's data, once open sheets are closed. What the user has typed stays. A new record is
   * left alone, since the server does not know it yet.
   */
  async updateInPlace(drawing: Drawing): Promise<void> {
    const { page, request } = this;
    const own = {};
    this.newestUpdate = own;
    const isOver = () =>
      this.request !== request ||
      this.newestUpdate !== own ||
      (drawing.list !== undefined && page.passed.record?.isNew === true);
    const data = await page.reader.read(drawing.facts, drawing, ALL_SHEETS, isOver).catch((error) => {
      page.report(error, `Could not read "${request.canvas}" again`);
      this.noteRead(false);
    });
    if (!data) return;
    this.noteRead(true);
    // The record is gone, or another reading has failed and an error card is shown.
    if (typeof data === 'string' || this.isErrorCard) return page.draw(request.canvas, { staysOnFailure: true });
    // The response may lack what was saved meanwhile.
    if (data.readAt.changes !== changeCount()) return this.updateInPlace(drawing);
    update(drawing, data);
  }

  private find(name: string): Canvas | undefined {
    const found = this.page.host.workflow.canvases.find((canvas) => canvas.name === name);
    if (found?.componentType === 'Canvas') return found;
    this.page.report(new Error(`Unknown canvas "${name}"`));
    return undefined;
  }

  private factsOf(canvas: Canvas): CanvasFacts {
    return factsOf(canvas, this.page.host, (error) => this.page.report(error));
  }

  private newDrawing(canvas: Canvas, cameBackFrom?: string): Drawing {
    const drawing = new Drawing(this.page, runActions, this.factsOf(canvas), cameBackFrom);
    if (this.drawing) drawing.hiddenForms = this.drawing.hiddenForms;
    return drawing;
  }

  /** Shows the frame of the first canvas until the page is mounted. */
  prepare(name: string): void {
    const canvas = this.find(name);
    if (canvas) this.showFrame(this.factsOf(canvas));
  }

  /** Shows the parts of a canvas that need no data from the server. */
  private showFrame(facts: CanvasFacts): void {
    this.loading?.frame?.end();
    const parts = frameOf(facts);
    const frame = parts && new Drawing(this.page, runActions, parts);
    this.loading = { frame, isForm: isForm(facts.definition) };
    if (frame) {
      fill(frame, { answer: null, readAt: frame.readAt });
      frame.rePaintCanvas();
    } else this.changed();
  }

  private show(drawing: Drawing): void {
    this.drawing?.end();
    this.loading?.frame?.end();
    this.drawing = drawing;
    this.loading = null;
    if (hasRenderSideEffect(drawing.definition)) this.page.reader.forgetAnswers();
    drawing.rePaintCanvas();
  }

  /** Ignores all responses from now on. */
  stop(): void {
    this.request = { ...this.request };
    this.drawing?.end();
    this.loading?.frame?.end();
    this.page.reader.forgetAnswers();
  }

  /** If an error card replaces a form: shows the tab in which the user has typed last. False if there is none. */
  restoreTab(): boolean {
    if (!this.isErrorCard || this.page.passed.record?.index === null) return false;
    const tab = [...(this.drawing?.hiddenForms.values() ?? [])].filter(({ typed }) => !typed.isUntouched).at(-1);
    if (!tab) return false;
    const { name } = tab.definition;
    this.request = { canvas: name };
    tab.hiddenForms.delete(name);
    tab.reopen();
    this.show(tab);
    return true;
  }
}
