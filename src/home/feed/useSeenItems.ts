import { useRef, useState } from 'react';
import { HomeScreenSectionViewEvent } from './events';
import { createSeenBatches, createSeenItems } from './seenItems';
import type { FeedCard, FeedRow } from './types';
import { useCardVisible } from './useCardVisible';

interface Options<T> {
  /** Cards whose coming into view counts. */
  ids: readonly (string | null | undefined)[];
  /** How much of the row shows at once. */
  window: number;
  report: (item: T) => void;
  countsAlways?: (item: T) => boolean;
}

/** Follows the items of a card that scrolls sideways: place them as they are laid out, and tell where it comes to rest. */
export function useSeenItems<T>(options: Options<T>) {
  const latest = useRef(options);
  latest.current = options;
  const [items] = useState(() => createSeenItems<T>((item) => latest.current.report(item), options.countsAlways));
  const state = useRef({ isVisible: false, offset: 0 }).current;
  const look = () => ({ offset: state.offset, window: latest.current.window });

  useCardVisible(options.ids, (isVisible) => {
    const cameIntoView = isVisible && !state.isVisible;
    state.isVisible = isVisible;
    if (cameIntoView) items.check(look());
  });

  return {
    ...items,
    rested(offset: number, isMeant?: (item: T) => boolean): void {
      state.offset = offset;
      items.check(look(), isMeant);
    },
  };
}

export interface LinedItem {
  id?: string | null;
  title?: string | null;
  line: number;
}

/** The same for small items, which are reported a second's worth at a time. */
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
