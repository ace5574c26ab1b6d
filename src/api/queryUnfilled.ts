import type { ApolloClient, TypedDocumentNode } from '@apollo/client';

/**
 * Asks the server what has become of a request. A list that it leaves out is null here, while screens get an empty one
 * (`links/fillMissing`): "not known" must not count as "none". So the answer is kept out of the cache, and is not shared
 * with a screen that asks the same at that time.
 */
export const queryUnfilled = <Data>(client: ApolloClient, query: TypedDocumentNode<Data, Record<string, never>>) =>
  client.query<Data>({
    query,
    fetchPolicy: 'no-cache',
    context: { isUnfilled: true, queryDeduplication: false },
  });
