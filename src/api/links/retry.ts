import type { ApolloLink } from '@apollo/client';
import { RetryLink } from '@apollo/client/link/retry';
import { OperationTypeNode } from 'graphql';
import { DOING_QUERIES, rootFields } from '../rootFields';
import { SESSION_ENDED } from './session';
import { NO_ANSWER_IN_TIME } from './timeLimit';

const ATTEMPTS = 5;

/** The server takes these twice without harm, and a payment must not stay unconfirmed. */
const SAFE_TO_REPEAT = new Set(['processPayment', 'processMandate']);

/** Whether a lost answer may be asked for again. Everything else is sent once, so a new mutation is safe as it is. */
export function mayRepeat(operation: ApolloLink.Operation): boolean {
  const fields = rootFields(operation.query);
  if (operation.operationType === OperationTypeNode.QUERY) return !fields.some((field) => DOING_QUERIES.has(field));
  return fields.length > 0 && fields.every((field) => SAFE_TO_REPEAT.has(field));
}

/** After these another attempt would reach the next user, or let the present one wait all over again. */
const FINAL: readonly (string | undefined)[] = [SESSION_ENDED, NO_ANSWER_IN_TIME];

export const retry = () =>
  new RetryLink({
    delay: (count) => Math.min(2000, 1000 * 2 ** (count - 1)),
    attempts: (count, operation, error) => count < ATTEMPTS && mayRepeat(operation) && !FINAL.includes(error?.message),
  });
