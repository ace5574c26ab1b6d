import { ApolloLink } from '@apollo/client';
import { throwError, timeout } from 'rxjs';
import { isFileRecord } from '@/platform/upload/types';
import { isConfirmation } from '../rootFields';

export const NO_ANSWER_IN_TIME = 'NO_ANSWER_IN_TIME';

const LONGEST_ANSWER_MS = 45_000;
/** Enough for a few photos over a slow network. */
const LONGEST_UPLOAD_MS = 300_000;

/** Short, since the network may have changed while the user was in the bank's app: a new connection helps sooner. */
const LONGEST_CONFIRMATION_MS = 10_000;

const holdsFile = (value: unknown): boolean =>
  isFileRecord(value) || (typeof value === 'object' && value !== null && Object.values(value).some(holdsFile));

function limitOf({ query, variables }: ApolloLink.Operation): number {
  if (isConfirmation(query)) return LONGEST_CONFIRMATION_MS;
  return holdsFile(variables) ? LONGEST_UPLOAD_MS : LONGEST_ANSWER_MS;
}

/** Fails a request that takes too long: a dead connection would otherwise never settle. */
export const timeLimit = () =>
  new ApolloLink((operation, forward) =>
    forward(operation).pipe(
      timeout({
        first: limitOf(operation),
        with: () => throwError(() => new Error(NO_ANSWER_IN_TIME)),
      }),
    ),
  );
