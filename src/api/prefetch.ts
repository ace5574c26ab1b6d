import type {
  ApolloClient,
  DocumentNode,
  OperationVariables,
  TypedDocumentNode,
  WatchQueryFetchPolicy,
} from '@apollo/client';
import { pause, whenSessionEnds } from '@/services/sessionSpan';
import { answeredAt, requestKey } from './answerTimes';
import { listsCaughtUp, mayPredateChange } from './writeAccepted';

/** The screen opens within this time after the press. */
const JUST_NOW_MS = 3000;
/** The longest that a press waits for newer data. */
const LONGEST_WAIT_MS = 3000;

const prefetchedAt = new Map<string, number>();
whenSessionEnds(() => prefetchedAt.clear());

/** Loads the data of a screen before it opens. */
export async function prefetch(client: ApolloClient, query: DocumentNode, variables: OperationVariables) {
  await client.query({ query, variables, fetchPolicy: 'network-only' });
  prefetchedAt.set(requestKey(query, variables), Date.now());
}

/** For the screen's query: it uses prefetched data without another request. */
export function policyAfterPrefetch(query: DocumentNode, variables: OperationVariables): WatchQueryFetchPolicy {
  const answered = prefetchedAt.get(requestKey(query, variables)) ?? 0;
  return Date.now() - answered < JUST_NOW_MS ? 'cache-first' : 'cache-and-network';
}

/**
 * Refetches queries after the server has accepted a change, so that the next screens show it at once. A request that
 * fails here is repeated by those screens.
 */
export function refetchQueries(client: ApolloClient, queries: readonly DocumentNode[]): void {
  for (const query of queries) client.query({ query, fetchPolicy: 'network-only' }).catch(console.debug);
}

/**
 * The data that decides where a press leads. It is refetched if the cached response may be older than the last change;
 * if that fails or takes too long, the cached data is used.
 */
export async function newestAnswer<Data, None extends OperationVariables>(
  client: ApolloClient,
  query: TypedDocumentNode<Data, None>,
): Promise<Data | null> {
  if (mayPredateChange(answeredAt(query))) {
    const read = listsCaughtUp().then(() =>
      client.query({ query: query as DocumentNode, fetchPolicy: 'network-only' }),
    );
    await Promise.race([read.catch(console.debug), pause(LONGEST_WAIT_MS)]);
  }
  return client.readQuery({ query: query as DocumentNode }) as Data | null;
}
