import { ApolloLink, type OperationVariables } from '@apollo/client';
import { type DocumentNode, OperationTypeNode } from 'graphql';
import { tap } from 'rxjs';
import { isFresh } from '@/services/freshness';
import { clientOnly } from './cache';
import { rootFields } from './rootFields';

const times = new Map<string, number>();

/** Tells apart what is asked: by which query, and of what. */
export function questionOf({ definitions: [operation] }: DocumentNode, variables: OperationVariables = {}): string {
  const name = operation && 'name' in operation ? operation.name?.value : '';
  return `${name} ${JSON.stringify(variables)}`;
}

/** Notes when the server has last answered each question. Every session begins with a client of its own. */
export function answerTimes(): ApolloLink {
  times.clear();
  return new ApolloLink((operation, forward) => {
    if (operation.operationType !== OperationTypeNode.QUERY) return forward(operation);
    const question = questionOf(operation.query, operation.variables);
    return forward(operation).pipe(tap(({ errors }) => void (errors?.length || times.set(question, Date.now()))));
  });
}

/** When the server has last answered this; 0 if not in this session. */
export const answeredAt = (query: DocumentNode, variables?: OperationVariables): number =>
  times.get(questionOf(query, variables)) ?? 0;

const isOfServer = (query: DocumentNode): boolean => rootFields(query).some((field) => !(field in clientOnly));

/**
 * Whether the cache may hold an answer of yesterday: it is stored, and would stand there for weeks. What only the device
 * knows is never old.
 */
export const isOld = (query: DocumentNode, variables?: OperationVariables): boolean =>
  isOfServer(query) && !isFresh(answeredAt(query, variables));

/** For one question that the cache may answer, as long as it was asked lately. */
export const policyIfFresh = (query: DocumentNode, variables?: OperationVariables) =>
  isOld(query, variables) ? 'network-only' : 'cache-first';
