import { useCallback, useRef, useState } from 'react';
import { useLatestResponse } from '../app/reading/useLatestResponse';

export interface Page<Item> {
  items: readonly Item[];
  /** The number of pages. */
  pages: number;
}

interface Loaded<Query, Item, Answer> {
  query: Query;
  /** Counted from 0. */
  page: number;
  /** The response with the last page. */
  answer: Answer;
  items: Item[];
}

/**
 * Loads a list page by page. `start` loads the first page of a query. `more` loads the next page, or again a page that
 * has failed. Only the newest query counts, no page is skipped, and items that a later page repeats are left out.
 */
export function usePages<Query, Item, Answer extends Page<Item>>(
  fetchPage: (query: Query, page: number) => Promise<Answer>,
  idOf: (item: Item) => unknown,
) {
  const [isFirst, setFirst] = useState(true);
  const latest = useLatestResponse(async (query: Query, page: number): Promise<Loaded<Query, Item, Answer>> => {
    const before = now.current.data;
    const isNext = page > 0 && before?.query === query && before.page === page - 1;
    // When `useLatestResponse` refetches an old list, all pages that the user has loaded are fetched again.
    const asked = isNext ? [page] : Array.from({ length: page + 1 }, (_, index) => index);
    const answers = await Promise.all(asked.map((each) => fetchPage(query, each)));
    const items = new Map<unknown, Item>();
    for (const item of [...(isNext ? before.items : []), ...answers.flatMap((answer) => answer.items)]) {
      if (!items.has(idOf(item))) items.set(idOf(item), item);
    }
    return { query, page, answer: answers.at(-1)!, items: [...items.values()] };
  });
  const { data, loading, failed, load, clear } = latest;
  const now = useRef({ ...latest, isFirst });
  now.current = { ...latest, isFirst };

  const start = useCallback(
    (query: Query) => {
      setFirst(true);
      load(query, 0);
    },
    [load],
  );
  const more = useCallback(() => {
    const { data, loading, failed, isFirst } = now.current;
    // If the first page of a new query has failed, `data` is still that of the old query: do not load its next page.
    if (loading || !data || (failed && isFirst) || data.page >= data.answer.pages - 1) return;
    setFirst(false);
    load(data.query, data.page + 1);
  }, [load]);

  return {
    /** The items of the last query that was answered. */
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
