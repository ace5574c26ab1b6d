import { NetworkStatus, type OperationVariables, type TypedDocumentNode } from '@apollo/client';
import { useLazyQuery, useMutation, useQuery } from '@apollo/client/react';
import { createContext, useContext, useMemo, useRef } from 'react';
import { isOfServer, isStale } from './answerTimes';
import { useOnReturn, usePollWhile } from './onReturn';
import { listsCaughtUp } from './writeAccepted';

// The generated files call these to create one hook for each operation.

/** The options may be omitted only if the operation has no required variables. */
type OptionalIfEmpty<Options, Variables> =
  Record<never, never> extends Variables ? [options?: Options] : [options: Options];

/** The data is never partial, since `returnPartialData` is not used. */
type Answer<Data, Variables extends OperationVariables> = useQuery.Result<
  Data,
  Variables,
  'empty' | 'streaming' | 'complete'
>;
type QueryOptions<Data, Variables extends OperationVariables> = Omit<
  useQuery.Options<Data, Variables>,
  'returnPartialData'
>;

/**
 * A "network-only" query ignores changes of the cache while it is loading, and misses them for good if the request
 * fails. After the first request it continues as "cache-and-network", which follows the cache.
 */
export const followingCache = <Options extends { fetchPolicy?: string }>(options: Options): Options =>
  options.fetchPolicy === 'network-only' ? { nextFetchPolicy: 'cache-and-network', ...options } : options;

/** Queries with these policies are refetched whenever the user comes back to the screen. */
const NETWORK_POLICIES: readonly unknown[] = ['network-only', 'cache-and-network'];
/** Queries with these policies are refetched only if the cached response may be outdated. */
const CACHE_POLICIES: readonly unknown[] = [undefined, 'cache-first'];

/**
 * True in a screen that is rendered again after an error. Its queries first wait for the server, since the cached
 * responses would cause the same error.
 */
export const AfterErrorContext = createContext(false);

/** Keeps the result unchanged during an automatic refetch, so that the page shows no loading state. */
function useQuietRefetch<Data, Variables extends OperationVariables>(result: Answer<Data, Variables>) {
  const isRefetchingQuietly = useRef(false);
  const shown = useRef(result);
  if (!isRefetchingQuietly.current || result.networkStatus !== NetworkStatus.refetch) shown.current = result;
  const refetchQuietly = () => {
    isRefetchingQuietly.current = true;
    return result.refetch().finally(() => {
      isRefetchingQuietly.current = false;
    });
  };
  return { shown: shown.current, refetchQuietly };
}

export const queryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (...[options]: OptionalIfEmpty<QueryOptions<Data, Variables>, Variables>): Answer<Data, Variables> => {
    const { fetchPolicy, skip, variables: asked } = options ?? {};
    const isOutdated = () => !skip && CACHE_POLICIES.includes(fetchPolicy) && isStale(document, asked);
    // Determined once: the response makes the cache fresh, which must not change the policy.
    const wasOutdated = useMemo(isOutdated, [skip, JSON.stringify(asked)]);
    const mayAsk = NETWORK_POLICIES.includes(fetchPolicy) || CACHE_POLICIES.includes(fetchPolicy);
    const isCacheSkipped = useContext(AfterErrorContext) && mayAsk && isOfServer(document);
    const followed = followingCache({
      ...options,
      ...(wasOutdated && { fetchPolicy: 'cache-and-network' }),
      ...(isCacheSkipped && { fetchPolicy: 'network-only' }),
    }) as useQuery.Options<Data, Variables>;
    const result = useQuery<Data, Variables>(document, followed) as Answer<Data, Variables>;
    const { shown, refetchQuietly } = useQuietRefetch(result);
    const hasFailed = !skip && shown.error !== undefined;
    // A failed query is retried while the user stays, since not every page offers to retry.
    usePollWhile(hasFailed);
    useOnReturn(async (wasAway) => {
      if (skip || !(NETWORK_POLICIES.includes(fetchPolicy) || hasFailed || isOutdated())) return;
      await listsCaughtUp();
      // Refetched through the client, which updates the page through the cache without a loading state.
      const { variables } = result;
      const refetchCache = () =>
        result.client.query({ query: document, variables, fetchPolicy: 'network-only' } as never);
      const hasNothing = result.data === undefined && !result.loading;
      if (hasNothing && wasAway) return result.refetch();
      // The client would write the response into the cache.
      if (fetchPolicy === 'no-cache') return refetchQuietly();
      // The first call may join a request that was sent before the user came back, so a second one follows.
      if (result.loading) await refetchCache();
      await refetchCache();
      // If the response equals the cached data, the hook would keep its error, so it has to refetch as well.
      if (hasNothing || hasFailed) await refetchQuietly();
    });
    return shown;
  };

export const lazyQueryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useLazyQuery.Options<Data, Variables>) =>
    useLazyQuery<Data, Variables>(document, options);

export const mutationHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useMutation.Options<Data, Variables>) =>
    useMutation<Data, Variables>(document, options);
