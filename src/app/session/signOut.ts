import type { ApolloClient } from '@apollo/client';
import { DeleteFcmTokenDocument } from '@/api/documents/account.generated';
import { cachePersistor } from '@/api/persistor';
import { AUTH_KEY } from '@/names/storageKeys';
import { cookies } from '@/platform/cookies';
import { toast } from '@/platform/toast';
import { resetUserEmail } from '@/services/errors';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { endSession } from '@/services/sessionSpan';
import { removeAll, retrieveData } from '@/services/storage';
import { resetOnSignOut } from '@/services/storedValue';
import { withTimeout } from '@/services/withTimeout';
import { leaveServices } from './leaveServices';

interface SignOutOptions {
  /** The server has ended the session itself, so there is nothing to tell it. */
  isSessionOver?: boolean;
}

type Step = () => unknown;

const LONGEST_FAREWELL_MS = 5000;

/** Whoever does not answer must not keep the user from leaving. */
async function sayFarewell(client: ApolloClient, partingSid: string | null): Promise<void> {
  const options = { context: { namedSid: partingSid }, fetchPolicy: 'no-cache' } as const;
  const told = partingSid && client.mutate({ mutation: DeleteFcmTokenDocument, ...options });
  await withTimeout(Promise.all([told, leaveServices()]), LONGEST_FAREWELL_MS);
}

async function run(client: ApolloClient, { isSessionOver }: SignOutOptions): Promise<void> {
  endSession();
  const sid = await retrieveData(AUTH_KEY).catch(() => null);
  const erase: Step[] = [
    removeAll,
    resetOnSignOut,
    FunnelMetrics.reset,
    resetUserEmail,
    cookies.clear,
    async () => (await import('@/services/keptFiles')).keptFiles.clear(),
    toast.dismissAll,
    cachePersistor.pause,
    // Not the client's own way: it tells whoever waits for an answer that the request has failed.
    () => client.cache.reset({ discardWatches: true }),
    cachePersistor.purge,
    cachePersistor.resume,
  ];
  // Erased first, so that whoever closes the app meanwhile has left all the same; and again, since the screens still
  // stand during the farewell, and go on writing.
  for (const step of [...erase, () => sayFarewell(client, isSessionOver ? null : sid), ...erase]) {
    try {
      await step();
    } catch (error) {
      // One failing step must not leave the rest of the user's data behind.
      console.log(error);
    }
  }
}

let running: Promise<void> | undefined;

/**
 * Takes everything of the user off this device. Whoever calls it then restarts the app through `LogoutContext`.
 * A second call joins the one that is under way.
 */
export function signOut(client: ApolloClient, options: SignOutOptions = {}): Promise<void> {
  running ??= run(client, options).finally(() => {
    running = undefined;
  });
  return running;
}
