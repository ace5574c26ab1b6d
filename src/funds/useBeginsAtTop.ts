import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';

/** By default, a list keeps the visible row in place, which may be anywhere in the new order. */
const FREE = { disabled: true };

/** Scrolls a list to its top whenever `order` changes. Spread the result over a `FlashList`. */
export function useBeginsAtTop<Item>(order: unknown) {
  const ref = useRef<FlashListRef<Item>>(null);
  useEffect(() => ref.current?.scrollToOffset({ offset: 0, animated: false }), [order]);
  return { ref, maintainVisibleContentPosition: FREE };
}
