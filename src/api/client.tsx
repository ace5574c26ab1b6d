import { ApolloClient, ApolloLink, HttpLink, InMemoryCache } from '@apollo/client';
import { SetContextLink } from '@apollo/client/link/context';
import { ApolloProvider } from '@apollo/client/react';
import { type ComponentType, createContext, type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { AUTH_KEY } from '@/names/storageKeys';
import { httpFetch } from '@/platform/http';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';

/** Reads the stored session again and restarts the app with it: called after sign-in, verification and sign-out. */
export const LogoutContext = createContext<() => Promise<void>>(async () => undefined);

const transport = new HttpLink({
  uri: settings.GRAPHQL_API,
  fetch: (address, init) => httpFetch(String(address), init),
});

function createClient(session: string | null) {
  const headers = new SetContextLink((context) => ({
    headers: { ...context.headers, cookie: session ? `sid=${session}` : '' },
  }));
  return new ApolloClient({ cache: new InMemoryCache(), link: ApolloLink.from([headers, transport]) });
}

/** What stands in the app's place while the session is read. */
export type Waiting = ComponentType<{ isLoading: boolean; children: ReactNode }>;

/** Gives the app its client. The app is taken down and built anew each time the session is read. */
export function withGraphQLClient<P extends object>(App: ComponentType<P>, WaitingView: Waiting): ComponentType<P> {
  return function WithClient(props: P) {
    const [session, setSession] = useState<{ token: string | null }>();
    const reload = useCallback(async () => {
      setSession(undefined);
      const token = await retrieveData(AUTH_KEY).catch(() => null);
      setSession({ token });
    }, []);
    useEffect(() => {
      reload();
    }, [reload]);
    const client = useMemo(() => createClient(session?.token ?? null), [session]);
    return (
      <WaitingView isLoading={!session}>
        <LogoutContext value={reload}>
          <ApolloProvider client={client}>{session && <App {...props} />}</ApolloProvider>
        </LogoutContext>
      </WaitingView>
    );
  };
}
