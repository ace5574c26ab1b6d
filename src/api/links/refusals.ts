import { ApolloLink, type Observable } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { catchError, map, of } from 'rxjs';

/** Mutations that tell something else than a failure by a `success` of false. */
const TELLING: ReadonlySet<string> = new Set([
  // The number stays with the account that has it.
  'mapUser',
  // The old password is another one.
  'changePassword',
  // Another import has to end first.
  'forwardCas',
]);

interface Refused {
  success: false;
  message?: string | null;
  description?: string | null;
}

const isRefused = (entry: [field: string, answer: unknown]): entry is [string, Refused] =>
  !TELLING.has(entry[0]) && (entry[1] as Partial<Refused> | null)?.success === false;

const TOO_LARGE = {
  data: { upload: { success: false, message: 'This is too large to be sent. Please choose a smaller file.' } },
};

/** A body that is turned away unread: by a gateway with its status, by the server itself with its code. */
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
 * A mutation that answers with `success` false has failed, so its caller gets an error, as after any other refusal:
 * nobody can take it for done. `readFailure` gives the server's text and the answer. A query keeps its own, where it
 * may mean a wrong code.
 */
export const refusals = () =>
  new ApolloLink((operation, forward) => {
    if (operation.operationType !== OperationTypeNode.MUTATION) return forward(operation);
    return forward(operation).pipe(
      tooLarge,
      map((result) => {
        const refused = Object.entries(result.data ?? {}).filter(isRefused);
        if (refused.length === 0) return result;
        const errors = refused.map(([field, answer]) => ({
          message: answer.message || answer.description || '',
          path: [field],
          extensions: { answer },
        }));
        return { data: null, errors };
      }),
    );
  });
