import { ApolloLink } from '@apollo/client';
import { throwError, timeout } from 'rxjs';
import { isFileRecord } from '@/platform/upload/types';
import { isConfirmation } from '../rootFields';

export const NO_ANSWER_IN_TIME = 'NO_ANSWER_IN_TIME';

const LONGEST_ANSWER_MS = 45_000;
/** A few photographs over a slow network. */
const LONGEST_UPLOAD_MS = 300_000;

/** Who comes back from a bank's app may have changed networks: the dead connection is soon given up for a new one. */
const LONGEST_CONFIRMATION_MS = 10_000;

const holdsFile = (value: unknown): boolean =>
  isFileRecord(value) || (typeof value === 'object' && value !== null && Object.values(value).some(holdsFile));

function limitOf({ query, variables }: ApolloLink.Operation): number {
  if (isConfirmation(query)) return LONGEST_CONFIRMATION_MS;
  return holdsFile(variables) ? LONGEST_UPLOAD_MS : LONGEST_ANSWER_MS;
}

/** A connection may fall silent for ever: an answer so late counts as lost, and whoever waits for it is told. */
export const timeLimit = () =>
  new ApolloLink((operation, forward) =>
    forward(operation).pipe(
      timeout({
        first: limitOf(operation),
        with: () => throwError(() => new Error(NO_ANSWER_IN_TIME)),
      }),
    ),
  );
