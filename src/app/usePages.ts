import { useCallback, useRef, useState } from 'react';
import { useLatest } from './useLatest';

interface Page<Item> {
  items: readonly Item[];
  /** How many pages there are. */
  pages: number;
}

interface Loaded<Query, Item> {
  query: Query;
  /** Counted from 0. */
  page: number;
  pages: number;
  items: Item[];
}

/**
 * A list that comes in pages. `start` begins anew with another query; `more` asks for the next page, and again for one
 * that failed. The newest query wins, no page is skipped, and what a later page repeats is left out.
 */
export function usePages<Query, Item>(
  fetchPage: (query: Query, page: number) => Promise<Page<Item>>,
  idOf: (item: Item) => unknown,
) {
  const [isFirst, setFirst] = useState(true);
  const latest = useLatest(async (query: Query, page: number, before: Item[]): Promise<Loaded<Query, Item>> => {
    const { items, pages } = await fetchPage(query, page);
    const known = new Set(before.map(idOf));
    return { query, page, pages, items: [...before, ...items.filter((item) => !known.has(idOf(item)))] };
  });
  const { data, loading, failed, load, clear } = latest;
  const now = useRef(latest);
  now.current = latest;

  const start = useCallback(
    (query: Query) => {
      setFirst(true);
      load(query, 0, []);
    },
    [load],
  );
  const more = useCallback(() => {
    const { data, loading } = now.current;
    if (loading || !data || data.page >= data.pages - 1) return;
    setFirst(false);
    load(data.query, data.page + 1, data.items);
  }, [load]);

  return {
    /** Of the last query that was answered. */
    items: data?.items,
    loading: loading && isFirst,
    loadingMore: loading && !isFirst,
    failed: failed && isFirst,
    failedMore: failed && !isFirst,
    start,
    more,
    clear,
  };
}
