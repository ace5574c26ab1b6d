import type { WatchQueryFetchPolicy } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useCallback } from 'react';
import { readFailure } from '@/api/failure';
import {
  AddToWishlistDocument,
  DeleteFromWishlistDocument,
  GetWishlistDocument,
  type GetWishlistQuery,
  useGetWishlistQuery,
} from './documents.generated';

export const WATCHLIST_UNCHANGED = 'The watchlist could not be changed. Please try again.';

type Items = NonNullable<GetWishlistQuery['wishlist']>['wishListItems'] | undefined;

const isAmong = (items: Items, id: number) => Boolean(items?.some(({ productId }) => productId === id));

/** Changes the server's watchlist. True once the server has taken the change; whoever shows the list then follows. */
export function useWatchlistChanges() {
  const client = useApolloClient();
  const settled = useCallback(
    async (change: Promise<unknown>, stands: (items: Items) => boolean) => {
      const failure = await change.then(() => undefined, readFailure);
      // An answer that got lost may have been a yes: the list itself tells.
      if (failure && failure.kind !== 'unreachable') return false;
      const list = client.query({ query: GetWishlistDocument, fetchPolicy: 'network-only' });
      const items = await list.then(({ data }) => data?.wishlist?.wishListItems).catch(() => undefined);
      return !failure || stands(items);
    },
    [client],
  );
  const add = useCallback(
    (...productIds: number[]) =>
      settled(
        client.mutate({ mutation: AddToWishlistDocument, variables: { productIds } }),
        (items) => Boolean(items) && productIds.every((id) => isAmong(items, id)),
      ),
    [client, settled],
  );
  const remove = useCallback(
    (productId: number) =>
      settled(
        client.mutate({ mutation: DeleteFromWishlistDocument, variables: { productId } }),
        (items) => Boolean(items) && !isAmong(items, productId),
      ),
    [client, settled],
  );
  return { add, remove };
}

/** The user's watchlist. Rows of a list that has asked for it already read it with "cache-only". */
export function useWatchlist(fetchPolicy: WatchQueryFetchPolicy = 'cache-and-network') {
  const { data } = useGetWishlistQuery({ fetchPolicy });
  const items = data?.wishlist?.wishListItems;
  return { ...useWatchlistChanges(), isListed: (id: number) => isAmong(items, id) };
}
