import { ApolloLink } from '@apollo/client';
import { throwError, timeout } from 'rxjs';
import { isFileRecord } from '@/platform/upload/types';

export const NO_ANSWER_IN_TIME = 'NO_ANSWER_IN_TIME';

const LONGEST_ANSWER_MS = 45_000;
/** A few photographs over a slow network. */
const LONGEST_UPLOAD_MS = 300_000;

const holdsFile = (value: unknown): boolean =>
  isFileRecord(value) || (typeof value === 'object' && value !== null && Object.values(value).some(holdsFile));

/** A connection may fall silent for ever: an answer so late counts as lost, and whoever waits for it is told. */
export const timeLimit = () =>
  new ApolloLink((operation, forward) =>
    forward(operation).pipe(
      timeout({
        first: holdsFile(operation.variables) ? LONGEST_UPLOAD_MS : LONGEST_ANSWER_MS,
        with: () => throwError(() => new Error(NO_ANSWER_IN_TIME)),
      }),
    ),
  );
