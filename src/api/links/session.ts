import { ApolloLink } from '@apollo/client';
import { from, switchMap } from 'rxjs';

interface Session {
  /** The session id as it is stored at this moment. */
  sessionId(): Promise<string | null>;
  headers(): Promise<Record<string, string>>;
}

export const SESSION_ENDED = 'SESSION_ENDED';

/**
 * Sends each attempt in the name of the session that is stored at that moment, and lets its answer through only
 * while the same session stands: a late answer must not reach the next user.
 */
export const session = ({ sessionId, headers }: Session) =>
  new ApolloLink((operation, forward) =>
    from(Promise.all([sessionId(), headers()])).pipe(
      switchMap(([sid, own]) => {
        operation.setContext((context) => ({
          sid,
          headers: { ...context.headers, ...own, cookie: sid ? `sid=${sid}` : '' },
        }));
        return forward(operation);
      }),
      switchMap(async (answer) => {
        if ((await sessionId()) !== operation.getContext().sid) throw new Error(SESSION_ENDED);
        return answer;
      }),
    ),
  );
