import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';

/**
 * For the `ref` of a list. A list keeps the row on view where it is, whatever comes in above: in another order that would
 * be somewhere in the middle, so with each change of `order` it begins at its top.
 */
export function useBeginsAtTop<Item>(order: unknown) {
  const list = useRef<FlashListRef<Item>>(null);
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [order]);
  return list;
}
