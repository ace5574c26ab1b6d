import { type ApolloClient, makeVar, type WatchQueryFetchPolicy } from '@apollo/client';
import { useApolloClient, useReactiveVar } from '@apollo/client/react';
import { useMemo } from 'react';
import { withReason } from '@/api/failure';
import { noteAccepted } from '@/api/writeAccepted';
import { sendOnce } from '@/app/sending/sendOnce';
import { whenSessionEnds } from '@/services/sessionSpan';
import {
  AddToWishlistDocument,
  DeleteFromWishlistDocument,
  GetWishlistDocument,
  type GetWishlistQuery,
  useGetWishlistQuery,
} from './documents.generated';

const UNKNOWN = 'We do not know yet whether your watchlist has changed. Please look at it again in a moment.';
const ERROR_TEXTS = {
  refused: 'The watchlist could not be changed. Please try again.',
  unknown: UNKNOWN,
  // This change was refused, and a newer one for the same fund is still being sent.
  dropped: UNKNOWN,
  done: undefined,
};

type Items = NonNullable<GetWishlistQuery['wishlist']>['wishListItems'] | undefined;

const isAmong = (items: Items, id: number) => Boolean(items?.some(({ productId }) => productId === id));

const query = GetWishlistDocument;
/** Counts the accepted changes, to recognise a response that is older than the last one. */
let changes = 0;

/** The funds that were added (true) or removed (false). Used as long as the watchlist itself could not be loaded. */
const accepted = makeVar<Readonly<Record<number, boolean>>>({});
whenSessionEnds(() => accepted({}));

/** Writes an accepted change into the cache, and then the server's watchlist, if it can be loaded. */
async function writeChange(client: ApolloClient, isAdded: boolean, ids: readonly number[]): Promise<void> {
  noteAccepted();
  changes += 1;
  const change = changes;
  accepted({ ...accepted(), ...Object.fromEntries(ids.map((id) => [id, isAdded])) });
  client.cache.updateQuery({ query }, (data) => {
    if (!data?.wishlist) return undefined;
    const others = (data.wishlist.wishListItems ?? []).filter(({ productId }) => !ids.some((id) => id === productId));
    const added = ids.map((productId) => ({ productId, isin: null }));
    return { wishlist: { ...data.wishlist, wishListItems: isAdded ? [...others, ...added] : others } };
  });
  const { data } = await client.query({ query, fetchPolicy: 'no-cache' });
  if (data && change === changes) client.cache.writeQuery({ query, data });
}

/** Functions that change the watchlist. They resolve to a message for the user if that has failed. */
export function useWatchlistChanges() {
  const client = useApolloClient();
  return useMemo(() => {
    // Not by `useSendOnce`, since the user may change several rows at once.
    const change = async (isAdded: boolean, ids: number[]): Promise<string | undefined> => {
      const outcome = await sendOnce({
        name: 'watchlist',
        subject: ids.map(String),
        content: isAdded,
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
        updateCache: () => void writeChange(client, isAdded, ids).catch(console.debug),
      });
      return outcome.is === 'refused' ? withReason(ERROR_TEXTS.refused, outcome.text) : ERROR_TEXTS[outcome.is];
    };
    return {
      add: (...productIds: number[]) => change(true, productIds),
      remove: (productId: number) => change(false, [productId]),
    };
  }, [client]);
}

/** The user's watchlist. Use "cache-only" in the rows of a list that has queried it already. */
export function useWatchlist(fetchPolicy: WatchQueryFetchPolicy = 'cache-and-network') {
  const { data } = useGetWishlistQuery({ fetchPolicy });
  const changed = useReactiveVar(accepted);
  const items = data?.wishlist?.wishListItems;
  /** False if the user has never had a watchlist. They get suggestions instead. */
  const isOwn = Boolean(items);
  const isListed = (id: number) => (data?.wishlist ? isAmong(items, id) : (changed[id] ?? false));
  return { ...useWatchlistChanges(), isOwn, isListed };
}
