import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useLazyQuery, useMutation, useQuery } from '@apollo/client/react';
import { useOnReturn } from './onReturn';
import { listsAgree } from './writeAccepted';

// One hook for each operation, bound to its document. The generated files call these.

/** The options may be left out only where no variable is needed. */
type Given<Options, Variables> = Record<never, never> extends Variables ? [options?: Options] : [options: Options];

/** Nobody here asks for half an answer, so data that is there is whole. */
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
 * A screen that reads anew would not hear of what is written into the cache meanwhile, and miss it for good where the
 * reading fails. Under this policy it does; the first reading stays as it was asked for.
 */
export const followingCache = <Options extends { fetchPolicy?: string }>(options: Options): Options =>
  options.fetchPolicy === 'network-only' ? { nextFetchPolicy: 'cache-and-network', ...options } : options;

/** What a page shows may have changed on another device, or overnight: whoever asks the server asks again then. */
const ASKS_ANEW: readonly unknown[] = ['network-only', 'cache-and-network'];

export const queryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (...[options]: Given<QueryOptions<Data, Variables>, Variables>): Answer<Data, Variables> => {
    const { fetchPolicy, skip } = options ?? {};
    const followed = followingCache(options ?? {}) as useQuery.Options<Data, Variables>;
    const result = useQuery<Data, Variables>(document, followed) as Answer<Data, Variables>;
    useOnReturn(async () => {
      if (skip || !ASKS_ANEW.includes(fetchPolicy)) return;
      await listsAgree();
      if (result.data === undefined) return result.loading || result.refetch();
      // Through the cache, so that nothing on the page looks as if it were loading.
      const { variables } = result;
      return result.client.query({ query: document, variables, fetchPolicy: 'network-only' } as never);
    });
    return result;
  };

export const lazyQueryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useLazyQuery.Options<Data, Variables>) =>
    useLazyQuery<Data, Variables>(document, options);

export const mutationHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useMutation.Options<Data, Variables>) =>
    useMutation<Data, Variables>(document, options);
