import { type ApolloClient, makeVar, type WatchQueryFetchPolicy } from '@apollo/client';
import { useApolloClient, useReactiveVar } from '@apollo/client/react';
import { useMemo } from 'react';
import { withReason } from '@/api/failure';
import { onceSender } from '@/app/sending/onceSender';
import { onSignOut } from '@/services/storedValue';
import {
  AddToWishlistDocument,
  DeleteFromWishlistDocument,
  GetWishlistDocument,
  type GetWishlistQuery,
  useGetWishlistQuery,
} from './documents.generated';

const PROBLEMS = {
  refused: 'The watchlist could not be changed. Please try again.',
  unknown: 'We do not know yet whether your watchlist has changed. Please look at it again in a moment.',
  dropped: undefined,
  done: undefined,
};

type Items = NonNullable<GetWishlistQuery['wishlist']>['wishListItems'] | undefined;

const isAmong = (items: Items, id: number) => Boolean(items?.some(({ productId }) => productId === id));

const query = GetWishlistDocument;
/** Counts what the server has accepted: an answer to an earlier question knows less than the cache. */
let changes = 0;

/** Which funds the server has taken on or off, for as long as the list itself could not be read. */
const accepted = makeVar<Readonly<Record<number, boolean>>>({});
onSignOut(() => accepted({}));

/** Shows what was accepted at once, and then as the server has it, if it can be asked. */
async function show(client: ApolloClient, isAdded: boolean, ids: readonly number[]): Promise<void> {
  changes += 1;
  const own = changes;
  accepted({ ...accepted(), ...Object.fromEntries(ids.map((id) => [id, isAdded])) });
  client.cache.updateQuery({ query }, (data) => {
    if (!data?.wishlist) return undefined;
    const others = (data.wishlist.wishListItems ?? []).filter(({ productId }) => !ids.includes(productId));
    const added = ids.map((productId) => ({ productId, isin: null }));
    return { wishlist: { ...data.wishlist, wishListItems: isAdded ? [...others, ...added] : others } };
  });
  const { data } = await client.query({ query, fetchPolicy: 'no-cache' });
  if (data && own === changes) client.cache.writeQuery({ query, data });
}

/** Changes the server's watchlist. Gives what is to be told if that has not worked, and nothing once it is done. */
export function useWatchlistChanges() {
  const client = useApolloClient();
  return useMemo(() => {
    const change = async (isAdded: boolean, ids: number[]): Promise<string | undefined> => {
      // Each press is sent by itself: several rows may change at once.
      const send = onceSender(
        {
          name: 'watchlist',
          subject: () => ids.map(String),
          content: () => isAdded,
          isIdempotent: true,
          acceptsExisting: true,
          async send() {
            if (isAdded) {
              const variables = { productIds: ids };
              return (await client.mutate({ mutation: AddToWishlistDocument, variables })).data?.addToWishlist;
            }
            const variables = { productId: ids[0] };
            return (await client.mutate({ mutation: DeleteFromWishlistDocument, variables })).data?.deleteFromWishlist;
          },
          async findResult() {
            const items = (await client.query({ query, fetchPolicy: 'no-cache' })).data?.wishlist?.wishListItems;
            return ids.every((id) => isAmong(items, id) === isAdded) ? { success: true } : undefined;
          },
          show: () => void show(client, isAdded, ids).catch(console.debug),
        },
        () => undefined,
      );
      const outcome = await send();
      return outcome.is === 'refused' ? withReason(PROBLEMS.refused, outcome.text) : PROBLEMS[outcome.is];
    };
    return {
      add: (...productIds: number[]) => change(true, productIds),
      remove: (productId: number) => change(false, [productId]),
    };
  }, [client]);
}

/** The user's watchlist. Rows of a list that has asked for it already read it with "cache-only". */
export function useWatchlist(fetchPolicy: WatchQueryFetchPolicy = 'cache-and-network') {
  const { data } = useGetWishlistQuery({ fetchPolicy });
  const changed = useReactiveVar(accepted);
  const items = data?.wishlist?.wishListItems;
  /** False for whoever never had a list: they are shown suggestions. */
  const isOwn = Boolean(items);
  const isListed = (id: number) => (data?.wishlist ? isAmong(items, id) : (changed[id] ?? false));
  return { ...useWatchlistChanges(), isOwn, isListed };
}
