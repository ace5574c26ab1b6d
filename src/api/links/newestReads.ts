import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { mergeMap, of } from 'rxjs';
import { doesOnlyRead } from '../rootFields';
import { acceptedChanges } from '../writeAccepted';

/**
 * A read that was under way while the server accepted a change may tell what stood there before, and would put it back
 * on view: it is asked again.
 */
export const newestReads = () =>
  new ApolloLink((operation, forward) => {
    if (operation.operationType !== OperationTypeNode.QUERY || !doesOnlyRead(operation.query)) {
      return forward(operation);
    }
    const read = (): ReturnType<typeof forward> => {
      const before = acceptedChanges();
      return forward(operation).pipe(mergeMap((answer) => (acceptedChanges() === before ? of(answer) : read())));
    };
    return read();
  });
