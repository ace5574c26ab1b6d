interface Item<T> {
  of: T;
  left: number;
  width: number;
  isSeen: boolean;
  isReported: boolean;
}

interface Viewport {
  /** The scroll offset of the row, and the width of its visible part. */
  offset: number;
  window: number;
}

/**
 * Finds out which items of a card that scrolls sideways the user has seen, and reports each of them once. An item
 * counts as seen once its middle was in the visible part.
 */
export function createSeenItems<T>(report: (item: T) => void, isAlwaysSeen: (item: T) => boolean = () => false) {
  const items = new Map<string, Item<T>>();
  return {
    layoutOf: (key: string): { left: number; width: number } | undefined => items.get(key),

    /** An item whose layout is set again can be reported again. */
    setLayout(key: string, of: T, left: number, width: number): void {
      items.set(key, { of, left, width, isSeen: false, isReported: false });
    },

    check({ offset, window }: Viewport, matches: (item: T) => boolean = () => true): void {
      for (const item of items.values()) {
        if (!matches(item.of)) continue;
        const middle = item.left + item.width / 2;
        item.isSeen ||= isAlwaysSeen(item.of) || (offset < middle && middle < offset + window);
        if (!item.isSeen || item.isReported) continue;
        item.isReported = true;
        report(item.of);
      }
    },
  };
}

interface Named {
  id?: string | null;
  title?: string | null;
  /** The index of the item's row or column. */
  line: number;
}

export interface SeenBatch {
  /** Ids and titles of all its items, joined. */
  id: string;
  name: string;
  /** The line of the first item. */
  line: number;
}

const BATCH_MS = 1000;

/** Items that are seen within a second of the first one are reported together. */
export function createSeenBatches(publish: (batch: SeenBatch) => void) {
  let open: SeenBatch | undefined;
  return ({ id, title, line }: Named): void => {
    if (open) {
      open.id += `, ${id ?? ''}`;
      open.name += `, ${title ?? ''}`;
      return;
    }
    open = { id: id ?? '', name: title ?? '', line };
    setTimeout(() => {
      if (open) publish(open);
      open = undefined;
    }, BATCH_MS);
  };
}
