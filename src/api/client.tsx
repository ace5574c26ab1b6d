import type { ApolloClient } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { type ComponentType, createContext, type ReactNode, useCallback, useContext, useEffect, useState } from 'react';
import { EVENT_APP_CLOSED, EVENT_APP_LAUNCHED, EVENT_UNAUTHORIZED } from '@/names/events';
import { AUTH_KEY, SKIP_FOR_NOW_CLICKED } from '@/names/storageKeys';
import { appState } from '@/platform/appState';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { endSession } from '@/services/sessionSpan';
import { settings } from '@/services/settings';
import { retrieveData, storeData } from '@/services/storage';
import { createClient } from './createClient';
import { cachePersistor } from './persistor';
import { useAuthTokenFetch } from './useAuthTokenFetch';
import { usePersistedCache } from './usePersistedCache';

type Restart = (leave?: () => Promise<unknown>) => Promise<void>;

/**
 * Reads the stored session and remounts the app: call it after every sign-in and sign-out. While `leave` runs, a
 * loading screen covers the data of the user who signs out.
 */
export const LogoutContext = createContext<Restart>(async () => undefined);

export const useRestart = () => useContext(LogoutContext);

interface Options {
  /** Erases the user's data from the device. Runs when the server has ended the session. */
  signOut: (client: ApolloClient) => Promise<void>;
  /** Covers the app while it is loading. */
  Waiting: ComponentType<{ isLoading: boolean; children: ReactNode }>;
}

async function recordLaunch() {
  try {
    const sid = await retrieveData(AUTH_KEY);
    if (sid) FunnelMetrics.init('Vontra', settings.TALLIX_BASE_URL, sid);
    recordEvent({ eventName: EVENT_APP_LAUNCHED });
  } catch (error) {
    console.log(error);
  }
}

function useLaunchAndClosing() {
  useEffect(() => {
    recordLaunch();
    return appState.onChange((state) => {
      if (state !== 'background') return;
      storeData(SKIP_FOR_NOW_CLICKED, '').catch(console.log);
      cachePersistor.flush().catch(console.log);
      recordEvent({ eventName: EVENT_APP_CLOSED });
    });
  }, []);
}

const SESSION_OVER = 'Your session has ended. Please sign in again.';

/** Signs the user out and restarts the app when the server has ended the session. */
function useSessionEnd(client: ApolloClient, signOut: Options['signOut'], restart: Restart) {
  useEffect(() => {
    let isEnding = false;
    const end = async (sid: string) => {
      if (sid !== (await retrieveData(AUTH_KEY)) || isEnding) return;
      isEnding = true;
      recordEvent({ eventName: EVENT_UNAUTHORIZED, extraInfo: { label: 'Logout' } });
      await restart(() => signOut(client));
      toast.show({ text: SESSION_OVER, position: 'top', duration: 8000 });
      isEnding = false;
    };
    return SessionEndedEvent.onChanged((sid) => void end(sid).catch(console.log));
  }, [client, signOut, restart]);
}

/** Provides the GraphQL client. The app is mounted once the stored session and cache are read. */
export function withGraphQLClient<Props extends object>(App: ComponentType<Props>, { signOut, Waiting }: Options) {
  return function WithGraphQLClient(props: Props) {
    const { loading: readingToken, refetch } = useAuthTokenFetch();
    /** Each start creates a new client, so that code of the former session can't send requests in the new one. */
    const [{ run, client }, setStart] = useState(() => ({ run: 0, client: createClient() }));
    const { loading: readingCache } = usePersistedCache();
    useLaunchAndClosing();

    const [isLeaving, setLeaving] = useState(false);
    const restart = useCallback<Restart>(
      async (leave) => {
        if (leave) {
          setLeaving(true);
          await leave().catch(console.log);
        }
        await refetch();
        endSession();
        const next = createClient();
        // The read may finish before the loading screen is rendered, so only the new key makes sure of a remount.
        setStart((before) => ({ run: before.run + 1, client: next }));
        setLeaving(false);
      },
      [refetch],
    );

    useSessionEnd(client, signOut, restart);

    return (
      <Waiting isLoading={readingToken || readingCache || isLeaving}>
        <LogoutContext.Provider value={restart}>
          <ApolloProvider client={client}>
            <App key={run} {...props} />
          </ApolloProvider>
        </LogoutContext.Provider>
      </Waiting>
    );
  };
}
