import { changeComponent, eachComponent, findComponent, withId } from './components';
import { nextTick } from './saves';
import type { SheetOpening } from './sheetOpening';
import type { Component, PaintedCanvas } from './types';

const isSheet = ({ componentType }: Component) => componentType === 'BottomSheet' || componentType === 'ConfirmAlert';

const openOn = (canvas: PaintedCanvas): Set<string> =>
  new Set([...eachComponent(canvas)].flatMap((each) => (each.id && isSheet(each) && !each.isHidden ? [each.id] : [])));

/** The sheets that are open on one drawing, since when, and by whose tap. */
export class Sheets {
  private readonly openings = new Map<string, SheetOpening>();
  /** Components whose tap opened a sheet that the user has closed since: whoever does not wait is led nowhere. */
  private readonly unwaited = new Set<string>();

  /**
   * To be told of every change to the canvas, whoever makes it, and however: what is open then counts. `by` is the
   * component at work. True when a sheet was closed.
   */
  follow(canvas: PaintedCanvas, by: string | undefined, isPainting: boolean): boolean {
    const open = openOn(canvas);
    const closed = [...this.openings].filter(([id]) => !open.has(id));
    for (const [id, opening] of closed) {
      if (!isPainting) opening.closedBy = by ?? 'user';
      if (opening.by && opening.closedBy === 'user') this.unwaited.add(opening.by);
      this.openings.delete(id);
    }
    for (const id of open) {
      if (!this.openings.has(id)) this.openings.set(id, { at: isPainting ? 0 : nextTick(), by });
    }
    return closed.length > 0;
  }

  /** The next painting closes whatever its definition does not show. */
  forget(): void {
    this.openings.clear();
  }

  /** A new painting with the sheets that were opened as they are, also those that no definition holds. */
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

  /** The opening of the sheet that a component stands in. */
  around({ id }: Component): SheetOpening | undefined {
    const around = [...this.openings].filter(([sheet]) => id?.startsWith(`${sheet}/`));
    return around.sort(([a], [b]) => b.length - a.length)[0]?.[1];
  }

  /** Whether one was opened since, by another tap than the component's own. */
  isOneSince(since: number, component?: string): boolean {
    return [...this.openings.values()].some(
      ({ at, by }) => at > since && (component === undefined || by !== component),
    );
  }

  /** Whether this sheet is such a one: late answers leave it alone. */
  isNew({ id }: Component, since: number, component: Component): boolean {
    const opening = id ? this.openings.get(id) : undefined;
    return opening !== undefined && opening.at > since && opening.by !== component.id;
  }

  hasStoppedWaiting({ id }: Component): boolean {
    return id !== undefined && this.unwaited.has(id);
  }

  /** The component was tapped again. */
  waitsAgain({ id }: Component): void {
    if (id) this.unwaited.delete(id);
  }
}
