import { NetworkStatus, type OperationVariables, type TypedDocumentNode } from '@apollo/client';
import { useLazyQuery, useMutation, useQuery } from '@apollo/client/react';
import { useMemo, useRef } from 'react';
import { isOld } from './answerTimes';
import { useOnReturn, usePollWhile } from './onReturn';
import { listsCaughtUp } from './writeAccepted';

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
/** Whoever is content with the cache asks the server, too, once that may be outdated. */
const TAKES_KNOWN: readonly unknown[] = [undefined, 'cache-first'];

/** The result, which stands still while its page reads by itself: a form may be half typed there by now. */
function useSteady<Data, Variables extends OperationVariables>(result: Answer<Data, Variables>) {
  const readsByItself = useRef(false);
  const shown = useRef(result);
  if (!readsByItself.current || result.networkStatus !== NetworkStatus.refetch) shown.current = result;
  const readQuietly = () => {
    readsByItself.current = true;
    return result.refetch().finally(() => {
      readsByItself.current = false;
    });
  };
  return { shown: shown.current, readQuietly };
}

export const queryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (...[options]: Given<QueryOptions<Data, Variables>, Variables>): Answer<Data, Variables> => {
    const { fetchPolicy, skip, variables: asked } = options ?? {};
    const isOutdated = () => !skip && TAKES_KNOWN.includes(fetchPolicy) && isOld(document, asked);
    // As it was at the first look: the answer alone must not change how it is asked for.
    const asksAnew = useMemo(isOutdated, [skip, JSON.stringify(asked)]);
    const followed = followingCache({
      ...options,
      ...(asksAnew && { fetchPolicy: 'cache-and-network' }),
    }) as useQuery.Options<Data, Variables>;
    const result = useQuery<Data, Variables>(document, followed) as Answer<Data, Variables>;
    const { shown, readQuietly } = useSteady(result);
    const hasFailed = !skip && shown.error !== undefined;
    // Not every page says what it could not read.
    usePollWhile(hasFailed);
    useOnReturn(async (wasAway) => {
      if (skip || !(ASKS_ANEW.includes(fetchPolicy) || hasFailed || isOutdated())) return;
      await listsCaughtUp();
      // Through the cache, so that nothing on the page looks as if it were loading.
      const { variables } = result;
      const ask = () => result.client.query({ query: document, variables, fetchPolicy: 'network-only' } as never);
      const hasNothing = result.data === undefined && !result.loading;
      if (hasNothing && wasAway) return result.refetch();
      // This joins a question that was under way when they came back, and its answer may tell of before.
      if (result.loading) await ask();
      await ask();
      // An answer that the cache knew already would not take the failure back. What fails again is not told again.
      if (hasNothing || hasFailed) await readQuietly();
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
