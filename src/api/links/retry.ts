import type { ApolloLink } from '@apollo/client';
import { RetryLink } from '@apollo/client/link/retry';
import { OperationTypeNode } from 'graphql';
import { isConfirmation, isPureRead, isRepeatable } from '../rootFields';
import { NO_ANSWER_IN_TIME } from './timeLimit';

const ATTEMPTS = 5;

/** Whether a request may be repeated if there was no response. Mutations are not, unless they are listed. */
function mayRepeat(operation: ApolloLink.Operation): boolean {
  if (operation.operationType !== OperationTypeNode.QUERY) return isRepeatable(operation.query);
  return isPureRead(operation.query);
}

/** A request that timed out is not repeated: the user has waited long enough. */
const isFinal = (error: Error | undefined, { query }: ApolloLink.Operation) =>
  error?.message === NO_ANSWER_IN_TIME && !isConfirmation(query);

export const retry = () =>
  new RetryLink({
    delay: (count) => Math.min(2000, 1000 * 2 ** (count - 1)),
    attempts: (count, operation, error) => count < ATTEMPTS && mayRepeat(operation) && !isFinal(error, operation),
  });
