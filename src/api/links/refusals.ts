import { ApolloLink, type Observable } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { catchError, map, of } from 'rxjs';
import { isReading } from '../rootFields';

/** Mutations for which `success: false` is an answer, not a failure. */
const ANSWERS_BY_SUCCESS: ReadonlySet<string> = new Set([
  // The number belongs to another account.
  'mapUser',
  // The old password is wrong.
  'changePassword',
  // Another import is still running.
  'forwardCas',
]);

interface Refused {
  success: false;
  message?: string | null;
  description?: string | null;
}

const isRefused = (entry: [field: string, answer: unknown]): entry is [string, Refused] =>
  !ANSWERS_BY_SUCCESS.has(entry[0]) && (entry[1] as Partial<Refused> | null)?.success === false;

const hasValue = (answer: unknown): boolean =>
  answer instanceof Object
    ? Object.entries(answer).some(([field, value]) => field !== '__typename' && hasValue(value))
    : answer !== null;

/**
 * Whether the server has accepted the change. An error beside such an answer is about one of its fields, and must not
 * lead the user to order again. If there is no value in the answer, or `success` is null, the error may be a refusal. An
 * order without a status is left to its caller, who asks the server for it.
 */
const isAccepted = (answer: unknown) =>
  hasValue(answer)
    ? (answer as Partial<Refused>).success !== null
    : answer instanceof Object && 'orderStatus' in answer;

const TOO_LARGE = {
  data: { upload: { success: false, message: 'This is too large to be sent. Please choose a smaller file.' } },
};

/** Handles uploads that are rejected for their size, by a gateway (status 413) or by the server (error code). */
const tooLarge = (answers: Observable<ApolloLink.Result>): Observable<ApolloLink.Result> =>
  answers.pipe(
    map((result) =>
      result.errors?.some(({ extensions }) => extensions?.code === 'REQUEST_ENTITY_TOO_LARGE') ? TOO_LARGE : result,
    ),
    catchError((error: { statusCode?: number }) => {
      if (error.statusCode !== 413) throw error;
      return of(TOO_LARGE);
    }),
  );

/**
 * Turns a mutation's response with `success: false` into an error, so that no caller takes it for done. `readFailure`
 * gives the server's message and the response. Queries are passed on, since there it may mean a wrong code. An error
 * beside the response of an accepted change is dropped.
 */
export const refusals = () =>
  new ApolloLink((operation, forward) => {
    if (operation.operationType !== OperationTypeNode.MUTATION) return forward(operation);
    return forward(operation).pipe(
      tooLarge,
      map((result) => {
        const answers = Object.entries(result.data ?? {});
        const refused = answers.filter(isRefused);
        if (refused.length === 0) {
          const stands = !isReading(operation.query) && answers.some(([, answer]) => isAccepted(answer));
          return stands ? { data: result.data } : result;
        }
        const errors = refused.map(([field, answer]) => ({
          message: answer.message || answer.description || '',
          path: [field],
          extensions: { answer },
        }));
        return { data: null, errors };
      }),
    );
  });
