import { ApolloLink, type OperationVariables } from '@apollo/client';
import { type DocumentNode, OperationTypeNode } from 'graphql';
import { tap } from 'rxjs';
import { isFresh } from '@/services/freshness';
import { clientOnly } from './cache';
import { rootFields } from './rootFields';

const times = new Map<string, number>();

/** Identifies a request by its query and variables. */
export function requestKey({ definitions: [operation] }: DocumentNode, variables: OperationVariables = {}): string {
  const name = operation && 'name' in operation ? operation.name?.value : '';
  return `${name} ${JSON.stringify(variables)}`;
}

/** Records when the server last answered each query. Each session has its own client, and starts without records. */
export function answerTimes(): ApolloLink {
  times.clear();
  return new ApolloLink((operation, forward) => {
    if (operation.operationType !== OperationTypeNode.QUERY) return forward(operation);
    const key = requestKey(operation.query, operation.variables);
    return forward(operation).pipe(tap(({ errors }) => void (errors?.length || times.set(key, Date.now()))));
  });
}

/** When the server last answered this query; 0 if not in this session. */
export const answeredAt = (query: DocumentNode, variables?: OperationVariables): number =>
  times.get(requestKey(query, variables)) ?? 0;

/** False for a query of client-only records. */
export const isOfServer = (query: DocumentNode): boolean => rootFields(query).some((field) => !(field in clientOnly));

/**
 * Whether the cached response may be outdated: the cache is stored on the device, and may be weeks old. Client-only
 * records are never stale.
 */
export const isStale = (query: DocumentNode, variables?: OperationVariables): boolean =>
  isOfServer(query) && !isFresh(answeredAt(query, variables));

/** The policy for a single request that a recent response in the cache may answer. */
export const policyIfFresh = (query: DocumentNode, variables?: OperationVariables) =>
  isStale(query, variables) ? 'network-only' : 'cache-first';
