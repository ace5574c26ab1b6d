import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';

/**
 * Scrolls a list to its top whenever `order` changes. Pass the result as `ref` to a `FlashList`. Otherwise the list
 * would keep the visible row in place, which may be anywhere in the new order.
 */
export function useBeginsAtTop<Item>(order: unknown) {
  const list = useRef<FlashListRef<Item>>(null);
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [order]);
  return list;
}
