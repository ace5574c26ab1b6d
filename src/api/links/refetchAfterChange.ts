import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { mergeMap, of } from 'rxjs';
import { isPureRead } from '../rootFields';
import { acceptedCount } from '../writeAccepted';

/**
 * Repeats a query if the server has accepted a change while it was running: its response may contain the old state, and
 * would overwrite the change in the cache.
 */
export const refetchAfterChange = () =>
  new ApolloLink((operation, forward) => {
    if (operation.operationType !== OperationTypeNode.QUERY || !isPureRead(operation.query)) {
      return forward(operation);
    }
    const read = (): ReturnType<typeof forward> => {
      const before = acceptedCount();
      return forward(operation).pipe(mergeMap((answer) => (acceptedCount() === before ? of(answer) : read())));
    };
    return read();
  });
