import { ApolloLink } from '@apollo/client';
import type { Observable } from 'rxjs';
import { catchError, from, NEVER, of, switchMap, throwError } from 'rxjs';

interface Session {
  /** The session id as it is stored at this moment. */
  sessionId(): Promise<string | null>;
  headers(): Promise<Record<string, string>>;
  /** Whether the session for which the client was made still runs, and the server knows this id. */
  lasts(sid: string | null): boolean;
}

/**
 * Sends an operation in the name of the session that is stored when it first leaves. Once that has ended nothing more
 * is sent, and who asked hears neither an answer nor a failure. The context may name the `namedSid` of a session that
 * the device has forgotten already, or that the app does not run in yet.
 */
export const session = ({ sessionId, headers, lasts }: Session) =>
  new ApolloLink((operation, forward) => {
    const { namedSid } = operation.getContext() as { namedSid?: string };
    const current = async () => namedSid ?? sessionId();
    const isOver = (sid: string | null) => !namedSid && (!lasts(sid) || sid !== operation.getContext().sid);
    const unlessOver = <T>(outcome: Observable<T>) =>
      from(current()).pipe(switchMap((sid) => (isOver(sid) ? NEVER : outcome)));

    return from(Promise.all([current(), headers()])).pipe(
      switchMap(([sid, own]) => {
        if (operation.getContext().sid === undefined) operation.setContext({ sid });
        if (isOver(sid)) return NEVER;
        operation.setContext((context) => ({
          headers: { ...context.headers, ...own, cookie: sid ? `sid=${sid}` : '' },
        }));
        return forward(operation);
      }),
      switchMap((answer) => unlessOver(of(answer))),
      catchError((error) => unlessOver(throwError(() => error))),
    );
  });
