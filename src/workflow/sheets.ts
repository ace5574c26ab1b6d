import { changeComponent, eachComponent, findComponent, withId } from './components';
import { nextTick } from './saves';
import type { SheetOpening } from './sheetOpening';
import type { Component, PaintedCanvas } from './types';

const isSheet = ({ componentType }: Component) => componentType === 'BottomSheet' || componentType === 'ConfirmAlert';

const openOn = (canvas: PaintedCanvas): Set<string> =>
  new Set([...eachComponent(canvas)].flatMap((each) => (each.id && isSheet(each) && !each.isHidden ? [each.id] : [])));

/** The open sheets of a drawing, with the time when they were opened and the component that opened them. */
export class Sheets {
  private readonly openings = new Map<string, SheetOpening>();
  /** Components whose sheet the user has closed before the response: it must not navigate any more. */
  private readonly abandoned = new Set<string>();

  /**
   * Call it after every change of the canvas, to register which sheets are open. `by` is the component whose action is
   * running. Returns whether a sheet was closed.
   */
  follow(canvas: PaintedCanvas, by: string | undefined, isPainting: boolean): boolean {
    const open = openOn(canvas);
    const closed = [...this.openings].filter(([id]) => !open.has(id));
    for (const [id, opening] of closed) {
      if (!isPainting) opening.closedBy = by ?? 'user';
      if (opening.by && opening.closedBy === 'user') this.abandoned.add(opening.by);
      this.openings.delete(id);
    }
    for (const id of open) {
      if (!this.openings.has(id)) this.openings.set(id, { at: isPainting ? 0 : nextTick(), by });
    }
    return closed.length > 0;
  }

  /** The next painting shows only the sheets that the definition of the canvas shows. */
  forget(): void {
    this.openings.clear();
  }

  /** Keeps the open sheets in a new painting, including those that are not part of the canvas's definition. */
  keptOn(painted: PaintedCanvas, before: PaintedCanvas): PaintedCanvas {
    let canvas = painted;
    for (const [id, { at }] of this.openings) {
      const held = at > 0 && findComponent(before, withId(id));
      if (!held) continue;
      if (findComponent(canvas, withId(id))) canvas = changeComponent(canvas, withId(id), () => held);
      else canvas = { ...canvas, components: [...canvas.components, held] };
    }
    return canvas;
  }

  /** The sheet that contains a component. */
  around({ id }: Component): SheetOpening | undefined {
    const around = [...this.openings].filter(([sheet]) => id?.startsWith(`${sheet}/`));
    return around.sort(([a], [b]) => b.length - a.length)[0]?.[1];
  }

  /** Whether a sheet was opened since then by a tap on another component. */
  wasOpenedSince(since: number, component?: string): boolean {
    return [...this.openings.values()].some(
      ({ at, by }) => at > since && (component === undefined || by !== component),
    );
  }

  /** Whether this sheet was opened since then by a tap on another component. A late response must not change it. */
  isNew({ id }: Component, since: number, component: Component): boolean {
    const opening = id ? this.openings.get(id) : undefined;
    return opening !== undefined && opening.at > since && opening.by !== component.id;
  }

  isAbandoned({ id }: Component): boolean {
    return id !== undefined && this.abandoned.has(id);
  }

  /** The user has tapped the component again. */
  resume({ id }: Component): void {
    if (id) this.abandoned.delete(id);
  }
}
