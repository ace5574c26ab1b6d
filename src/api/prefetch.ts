import type {
  ApolloClient,
  DocumentNode,
  OperationVariables,
  TypedDocumentNode,
  WatchQueryFetchPolicy,
} from '@apollo/client';
import { pause } from '@/services/sessionSpan';
import { onSignOut } from '@/services/storedValue';
import { answeredAt, questionOf } from './answerTimes';
import { isBehind, listsCaughtUp } from './writeAccepted';

/** A screen follows the press that leads to it well within this. */
const JUST_NOW_MS = 3000;
/** No press waits longer for what it goes by. */
const PATIENCE_MS = 3000;

const answers = new Map<string, number>();
onSignOut(() => answers.clear());

/** Asks what a screen will ask, while something else still decides whether it opens. */
export async function prefetch(client: ApolloClient, query: DocumentNode, variables: OperationVariables) {
  await client.query({ query, variables, fetchPolicy: 'network-only' });
  answers.set(questionOf(query, variables), Date.now());
}

/** For the screen: what was read ahead is not asked for again. What is known from earlier shows until it is renewed. */
export function policyAfterPrefetch(query: DocumentNode, variables: OperationVariables): WatchQueryFetchPolicy {
  const answered = answers.get(questionOf(query, variables)) ?? 0;
  return Date.now() - answered < JUST_NOW_MS ? 'cache-first' : 'cache-and-network';
}

/**
 * After something was accepted, while the user still reads that it was: the screens that they go to next have it from
 * the first moment. What can't be read now, these ask for themselves.
 */
export function refetchQueries(client: ApolloClient, queries: readonly DocumentNode[]): void {
  for (const query of queries) client.query({ query, fetchPolicy: 'network-only' }).catch(console.debug);
}

/**
 * For a press that leads on by what the server says: right after a change, what is known may still be of before it.
 * Where it can't be read now, what is known counts.
 */
export async function newestAnswer<Data, None extends OperationVariables>(
  client: ApolloClient,
  query: TypedDocumentNode<Data, None>,
): Promise<Data | null> {
  if (isBehind(answeredAt(query))) {
    const read = listsCaughtUp().then(() =>
      client.query({ query: query as DocumentNode, fetchPolicy: 'network-only' }),
    );
    await Promise.race([read.catch(console.debug), pause(PATIENCE_MS)]);
  }
  return client.readQuery({ query: query as DocumentNode }) as Data | null;
}
