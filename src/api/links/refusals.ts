import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { map } from 'rxjs';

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

/**
 * A mutation that answers with `success` false has failed, so its caller gets an error, as after any other refusal:
 * nobody can take it for done. `readFailure` gives the server's text and the answer. A query keeps its own, where it
 * may mean a wrong code.
 */
export const refusals = () =>
  new ApolloLink((operation, forward) => {
    if (operation.operationType !== OperationTypeNode.MUTATION) return forward(operation);
    return forward(operation).pipe(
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
