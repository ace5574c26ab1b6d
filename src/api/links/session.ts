import { ApolloLink } from '@apollo/client';
import { from, switchMap } from 'rxjs';

interface Session {
  /** The session id as it is stored at this moment. */
  sessionId(): Promise<string | null>;
  headers(): Promise<Record<string, string>>;
}

export const SESSION_ENDED = 'SESSION_ENDED';

/**
 * Sends an operation in the name of the session that is stored when it first leaves, and ends it once another one is:
 * neither a late answer nor a repeated request may reach the next user. The context may name the `partingSid` of a
 * session that the device has forgotten already.
 */
export const session = ({ sessionId, headers }: Session) =>
  new ApolloLink((operation, forward) => {
    const { partingSid } = operation.getContext();
    const current = async () => (partingSid as string | undefined) ?? sessionId();
    const endIfChanged = (sid: string | null) => {
      if (sid !== operation.getContext().sid) throw new Error(SESSION_ENDED);
    };
    return from(Promise.all([current(), headers()])).pipe(
      switchMap(([sid, own]) => {
        if (operation.getContext().sid !== undefined) endIfChanged(sid);
        operation.setContext((context) => ({
          sid,
          headers: { ...context.headers, ...own, cookie: sid ? `sid=${sid}` : '' },
        }));
        return forward(operation);
      }),
      switchMap(async (answer) => {
        endIfChanged(await current());
        return answer;
      }),
    );
  });
