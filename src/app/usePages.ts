import { useCallback, useRef, useState } from 'react';
import { useLatest } from './useLatest';

export interface Page<Item> {
  items: readonly Item[];
  /** How many pages there are. */
  pages: number;
}

interface Loaded<Query, Item, Answer> {
  query: Query;
  /** Counted from 0. */
  page: number;
  /** The last page, as it came. */
  answer: Answer;
  items: Item[];
}

/**
 * A list that comes in pages. `start` begins anew with another query; `more` asks for the next page, and again for one
 * that failed. The newest query wins, no page is skipped, and what a later page repeats is left out.
 */
export function usePages<Query, Item, Answer extends Page<Item>>(
  fetchPage: (query: Query, page: number) => Promise<Answer>,
  idOf: (item: Item) => unknown,
) {
  const [isFirst, setFirst] = useState(true);
  const latest = useLatest(async (query: Query, page: number, before: Item[]): Promise<Loaded<Query, Item, Answer>> => {
    const answer = await fetchPage(query, page);
    const known = new Set(before.map(idOf));
    return { query, page, answer, items: [...before, ...answer.items.filter((item) => !known.has(idOf(item)))] };
  });
  const { data, loading, failed, load, clear } = latest;
  const now = useRef({ ...latest, isFirst });
  now.current = { ...latest, isFirst };

  const start = useCallback(
    (query: Query) => {
      setFirst(true);
      load(query, 0, []);
    },
    [load],
  );
  const more = useCallback(() => {
    const { data, loading, failed, isFirst } = now.current;
    // A newer query that failed has no further page: those of the one before it would pass for its own.
    if (loading || !data || (failed && isFirst) || data.page >= data.answer.pages - 1) return;
    setFirst(false);
    load(data.query, data.page + 1, data.items);
  }, [load]);

  return {
    /** Of the last query that was answered. */
    items: data?.items,
    answer: data?.answer,
    query: data?.query,
    hasMore: data ? data.page < data.answer.pages - 1 : false,
    loading: loading && isFirst,
    loadingMore: loading && !isFirst,
    failed: failed && isFirst,
    failedMore: failed && !isFirst,
    start,
    more,
    clear,
  };
}
