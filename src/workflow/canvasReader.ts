import { valueAt } from '@/services/valueAt';
import type { CanvasFacts } from './canvasFacts';
import { changeCount } from './changes';
import type { Host } from './host';
import { ListRecord, type PassedData, removalsSoFar } from './listRecords';
import { Store } from './names';
import { savesAnswered } from './saves';
import type { GraphRequest, RecordList, Values } from './schema';
import type { ServerState } from './serverState';
import { type CanvasStoreHolder, DataDictionary, lookUp } from './stores';
import { isWithin } from './tree';
import type { Canvas, Key } from './types';

/** The page whose canvases are read. */
interface Owner extends CanvasStoreHolder {
  readonly host: Host;
  readonly passed: PassedData;
}

/** A canvas that is shown while it, or the next one, is read. */
interface Shown {
  whenIdle(since: number): Promise<void>;
  isHeldUp(since: number): boolean;
}

/** A canvas, and what the server had when it was read. */
interface Compared {
  readonly facts: CanvasFacts;
  readonly serverState: ServerState;
}

/** What was valid when a canvas was read. */
export interface ReadAt {
  /** `removalsSoFar`: the indexes of records are valid for this number. */
  removals: number;
  /** `changeCount`: the data includes these changes. */
  changes: number;
  /** The index of the record that the canvas edits. */
  index: number | undefined;
}

export interface CanvasData {
  answer: Values | null;
  readAt: ReadAt;
}

/** Reads the data of a page's canvases, and finds the record that they edit. */
export class CanvasReader {
  /** Responses by request, so that a page that was just loaded is shown at once. */
  private answers = new Map<string, Values>();

  constructor(private readonly page: Owner) {}

  /** To be called when the return may have changed. */
  forgetAnswers(): void {
    this.answers = new Map();
  }

  now(): ReadAt {
    return { removals: removalsSoFar(), changes: changeCount(), index: this.page.passed.record?.index ?? undefined };
  }

  /** The stored response for a canvas, unless the return may have changed since. */
  storedAnswer(facts: CanvasFacts): Values | undefined {
    const { definition, list } = facts;
    if (!this.answers.size || definition.followsScreens) return undefined;
    if (list && this.page.passed.record?.list !== list.type) return undefined;
    return this.answers.get(JSON.stringify(this.request(definition, facts.nodes)));
  }

  /**
   * Reads a canvas, as soon as no tap is being carried out on the page that is shown, and no sheet is open there that was
   * opened after `since`. "gone": the record was deleted. "several": a link has opened the canvas without naming one of
   * several records. Undefined if the data is not needed any more.
   */
  async read(
    facts: CanvasFacts,
    shown: Shown | null,
    since: number,
    isOver: () => boolean,
  ): Promise<CanvasData | 'gone' | 'several' | undefined> {
    const { definition, list, nodes } = facts;
    if (list && !(await this.findRecord(list, definition, isOver))) return isOver() ? undefined : 'several';
    for (;;) {
      // What the user is doing there may save more data, or lead to another canvas.
      await shown?.whenIdle(since);
      await savesAnswered();
      if (isOver()) return undefined;
      const { record } = this.page.passed;
      if (list && record?.index === null) return 'gone';
      const readAt = this.now();
      // If the return changes meanwhile, `answers` is replaced, and the response is not in the new map.
      const { answers } = this;
      const request = this.request(definition, nodes);
      const answer = request && (await this.page.host.send(request));
      if (answer) answers.set(JSON.stringify(request), answer);
      if (isOver()) return undefined;
      if (shown?.isHeldUp(since) || readAt.removals !== removalsSoFar()) continue;
      // Another read has found the record at another index meanwhile, or that it was deleted.
      if (list && readAt.index !== this.now().index) continue;
      const rows = list && valueAt(answer, list.all);
      if (!record || !Array.isArray(rows) || record.updateFrom(rows)) return { answer, readAt };
    }
  }

  /**
   * Finds out which record of the list the page is about. A link names none: then it is the only one, or a new one if
   * there is none. False if there are several, and the user can pick one on another canvas.
   */
  private async findRecord(list: RecordList, { listedOn }: Canvas, isOver: () => boolean): Promise<boolean> {
    const { passed } = this.page;
    const { record } = passed;
    if (record && (record.list ?? list.type) === list.type) {
      if (!record.list) record.openedFrom(passed.openerStore?.get(list.all));
      // Only valid for the record that the page was opened with.
      passed.openerStore = undefined;
      record.list = list.type;
      if (record.mayBeFilledIn) record.isFilledIn(await this.readList(list));
      return true;
    }
    await savesAnswered();
    const { length: count } = await this.readList(list);
    if (isOver() || (count > 1 && listedOn)) return false;
    passed.record = new ListRecord(count > 1 ? count : 0, removalsSoFar(), count !== 1, list.type);
    return true;
  }

  /** All records of a list, with the fields that users enter. */
  async readList({ all, identifyingNodes }: RecordList): Promise<unknown[]> {
    const request = this.page.host.schema.query(identifyingNodes, DataDictionary.global.entries());
    const held = request && valueAt(await this.page.host.send(request), all);
    return Array.isArray(held) ? held : [];
  }

  /** What the server has now for the canvas's nodes below these. */
  async readBelow({ definition, nodes }: CanvasFacts, keys: readonly Key[]): Promise<unknown> {
    const request = this.request(
      definition,
      nodes.filter((node) => keys.some((key) => isWithin(node, key))),
    );
    return request && this.page.host.send(request);
  }

  /** Whether the server still has the values of these nodes that the page has read. Rejects if it can't be reached. */
  async isSameOnServer({ facts, serverState }: Compared, nodes: readonly Key[]): Promise<boolean> {
    const answer = nodes.length > 0 && (await this.readAgain(facts, nodes));
    return !answer || nodes.every((node) => serverState.isUnchanged(node, valueAt(answer, node)));
  }

  /** Whether a page with `followsScreens` shows outdated data. Rejects if the server can't be reached. */
  async isOutdated(page: Compared): Promise<boolean> {
    const { followsScreens } = page.facts.definition;
    if (typeof followsScreens === 'object') return !(await this.isSameOnServer(page, followsScreens));
    const answer = await this.readAgain(page.facts, page.facts.nodes);
    return Boolean(answer) && !page.serverState.isSame(answer);
  }

  private async readAgain({ definition }: CanvasFacts, nodes: readonly Key[]): Promise<Values | null> {
    await savesAnswered();
    const request = this.request(definition, nodes);
    return request && this.page.host.send(request);
  }

  private request(canvas: Canvas, nodes: readonly Key[]): GraphRequest | null {
    return this.page.host.schema.query(nodes, this.argumentsOf(canvas));
  }

  /** The arguments of a canvas's queries: all global values, and those that the canvas names. */
  argumentsOf({ context }: Canvas): Values {
    const { passed, store } = this.page;
    const values: Values = DataDictionary.global.entries();
    for (const { lookup, dataKey, argumentName = dataKey } of context?.queryArguments ?? []) {
      const isPassed = lookup === Store.PassedData;
      values[argumentName] = isPassed ? passed.get(dataKey) : lookUp(store, dataKey, undefined, lookup);
    }
    return values;
  }
}
