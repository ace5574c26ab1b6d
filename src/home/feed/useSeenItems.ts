import { useRef, useState } from 'react';
import { HomeScreenSectionViewEvent } from './events';
import { createSeenBatches, createSeenItems } from './seenItems';
import type { FeedCard, FeedRow } from './types';
import { useCardVisible } from './useCardVisible';

interface Options<T> {
  /** The items are checked when one of these cards comes into view. */
  ids: readonly (string | null | undefined)[];
  /** The width of the visible part of the row. */
  window: number;
  report: (item: T) => void;
  isAlwaysSeen?: (item: T) => boolean;
}

/**
 * Reports the items of a card that scrolls sideways when the user sees them. Call `setLayout` when an item is laid out,
 * and `scrollEnded` when the row has stopped scrolling.
 */
export function useSeenItems<T>(options: Options<T>) {
  const latest = useRef(options);
  latest.current = options;
  const [items] = useState(() => createSeenItems<T>((item) => latest.current.report(item), options.isAlwaysSeen));
  const state = useRef({ isVisible: false, offset: 0 }).current;
  const viewport = () => ({ offset: state.offset, window: latest.current.window });

  useCardVisible(options.ids, (isVisible) => {
    const cameIntoView = isVisible && !state.isVisible;
    state.isVisible = isVisible;
    if (cameIntoView) items.check(viewport());
  });

  return {
    ...items,
    scrollEnded(offset: number, matches?: (item: T) => boolean): void {
      state.offset = offset;
      items.check(viewport(), matches);
    },
  };
}

export interface LinedItem {
  id?: string | null;
  title?: string | null;
  line: number;
}

/** Like `useSeenItems`, for small items: those that are seen within a second are reported as one. */
export function useSeenBatches({ cardData, cardsRow }: { cardData: FeedCard; cardsRow: FeedRow }, window: number) {
  const latest = useRef({ cardData, cardsRow });
  latest.current = { cardData, cardsRow };
  const [add] = useState(() =>
    createSeenBatches(({ id, name, line }) => {
      const { type, version, analytics } = latest.current.cardData;
      const card = { id, name, type, version, analytics };
      HomeScreenSectionViewEvent.notifyChanged({ card, row: latest.current.cardsRow, cardIndex: line });
    }),
  );
  const ids = cardsRow.cards?.map((card) => card?.id) ?? [];
  return useSeenItems<LinedItem>({ ids, window, report: add });
}
