import { ApolloLink } from '@apollo/client';
import type { Observable } from 'rxjs';
import { catchError, from, NEVER, of, switchMap, throwError } from 'rxjs';

interface Session {
  /** The currently stored session id. */
  sessionId(): Promise<string | null>;
  headers(): Promise<Record<string, string>>;
  /** Whether the session that the client was created for continues, and the server has not ended this id. */
  lasts(sid: string | null): boolean;
}

/**
 * Adds the stored session id to a request. Once that session has ended, nothing is sent any more, and a pending request
 * never settles, so that no old response reaches the next user. Set `namedSid` in the context to send in another
 * session: one that was just erased from the device, or one that the app has not switched to yet.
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
