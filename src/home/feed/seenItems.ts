interface Item<T> {
  of: T;
  left: number;
  width: number;
  isSeen: boolean;
  isReported: boolean;
}

interface Look {
  /** How far the row is scrolled, and how much of it shows. */
  offset: number;
  window: number;
}

/**
 * Knows which items of a card that scrolls sideways the user has seen, and reports each of them once. An item counts
 * once its middle was within the window.
 */
export function createSeenItems<T>(report: (item: T) => void, countsAlways: (item: T) => boolean = () => false) {
  const items = new Map<string, Item<T>>();
  return {
    placeOf: (key: string): { left: number; width: number } | undefined => items.get(key),

    /** An item that is placed again starts anew. */
    place(key: string, of: T, left: number, width: number): void {
      items.set(key, { of, left, width, isSeen: false, isReported: false });
    },

    check({ offset, window }: Look, isMeant: (item: T) => boolean = () => true): void {
      for (const item of items.values()) {
        if (!isMeant(item.of)) continue;
        const middle = item.left + item.width / 2;
        item.isSeen ||= countsAlways(item.of) || (offset < middle && middle < offset + window);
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
  /** The row or the column in which the item stands. */
  line: number;
}

export interface SeenBatch {
  /** Ids and titles of all its items, joined. */
  id: string;
  name: string;
  /** Of the first one. */
  line: number;
}

const BATCH_LASTS = 1000;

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
    }, BATCH_LASTS);
  };
}
