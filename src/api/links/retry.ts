import type { ApolloLink } from '@apollo/client';
import { RetryLink } from '@apollo/client/link/retry';
import { OperationTypeNode } from 'graphql';
import { doesOnlyRead, isConfirmation, isRepeatable } from '../rootFields';
import { NO_ANSWER_IN_TIME } from './timeLimit';

const ATTEMPTS = 5;

/** Whether a lost answer may be asked for again. Everything else is sent once, so a new mutation is safe as it is. */
function mayRepeat(operation: ApolloLink.Operation): boolean {
  if (operation.operationType !== OperationTypeNode.QUERY) return isRepeatable(operation.query);
  return doesOnlyRead(operation.query);
}

/** Another attempt would let the user wait all over again. */
const isFinal = (error: Error | undefined, { query }: ApolloLink.Operation) =>
  error?.message === NO_ANSWER_IN_TIME && !isConfirmation(query);

export const retry = () =>
  new RetryLink({
    delay: (count) => Math.min(2000, 1000 * 2 ** (count - 1)),
    attempts: (count, operation, error) => count < ATTEMPTS && mayRepeat(operation) && !isFinal(error, operation),
  });
