import type { WatchQueryFetchPolicy } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useCallback } from 'react';
import {
  AddToWishlistDocument,
  DeleteFromWishlistDocument,
  GetWishlistDocument,
  useGetWishlistQuery,
} from './documents.generated';

export const WATCHLIST_UNCHANGED = 'The watchlist could not be changed. Please try again.';

/** Changes the server's watchlist. True once the server has taken the change; whoever shows the list then follows. */
export function useWatchlistChanges() {
  const client = useApolloClient();
  const settled = useCallback(
    async (change: Promise<boolean | undefined>) => {
      const isDone = (await change.catch(() => false)) === true;
      if (isDone) await client.query({ query: GetWishlistDocument, fetchPolicy: 'network-only' }).catch(console.debug);
      return isDone;
    },
    [client],
  );
  const add = useCallback(
    (...productIds: number[]) =>
      settled(
        client
          .mutate({ mutation: AddToWishlistDocument, variables: { productIds } })
          .then(({ data }) => data?.addToWishlist.success),
      ),
    [client, settled],
  );
  const remove = useCallback(
    (productId: number) =>
      settled(
        client
          .mutate({ mutation: DeleteFromWishlistDocument, variables: { productId } })
          .then(({ data }) => data?.deleteFromWishlist.success),
      ),
    [client, settled],
  );
  return { add, remove };
}

/** The user's watchlist. Rows of a list that has asked for it already read it with "cache-only". */
export function useWatchlist(fetchPolicy: WatchQueryFetchPolicy = 'cache-and-network') {
  const { data } = useGetWishlistQuery({ fetchPolicy });
  const items = data?.wishlist?.wishListItems ?? [];
  return { ...useWatchlistChanges(), isListed: (id: number) => items.some(({ productId }) => productId === id) };
}
