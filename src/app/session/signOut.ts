import type { ApolloClient } from '@apollo/client';
import { DeleteFcmTokenDocument } from '@/api/documents/account.generated';
import { cachePersistor } from '@/api/persistor';
import { AUTH_KEY, FILING_WORKFLOW_FILE } from '@/names/storageKeys';
import { cookies } from '@/platform/cookies';
import { toast } from '@/platform/toast';
import { resetUserEmail } from '@/services/errors';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { clearMemory, endSession } from '@/services/sessionSpan';
import { removeAll, retrieveData } from '@/services/storage';
import { withTimeout } from '@/services/withTimeout';
import { InAppRatingUtils } from '../messages/inAppRating';
import { signOutOfServices } from './signOutOfServices';

interface SignOutOptions {
  /** The server has ended the session itself, so it needs no sign-out request. */
  isSessionOver?: boolean;
}

type Step = () => unknown;

const LONGEST_NOTICE_MS = 5000;

/** Tells the server and outside services. A service that doesn't respond must not block the sign-out. */
async function notifyServices(client: ApolloClient, sid: string | null): Promise<void> {
  const options = { context: { namedSid: sid }, fetchPolicy: 'no-cache' } as const;
  const told = sid && client.mutate({ mutation: DeleteFcmTokenDocument, ...options });
  await withTimeout(Promise.all([told, signOutOfServices()]), LONGEST_NOTICE_MS);
}

async function run(client: ApolloClient, { isSessionOver }: SignOutOptions): Promise<void> {
  endSession();
  const sid = await retrieveData(AUTH_KEY).catch(() => null);
  const erase: Step[] = [
    removeAll,
    clearMemory,
    InAppRatingUtils.reset,
    FunnelMetrics.reset,
    resetUserEmail,
    cookies.clear,
    async () => (await import('@/services/keptFiles')).keptFiles.clear(),
    async () => (await import('@/platform/files')).files.documents.remove(FILING_WORKFLOW_FILE),
    toast.dismissAll,
    cachePersistor.pause,
    // Not `client.clearStore()`, which rejects all pending requests, and their screens would show errors.
    () => client.cache.reset({ discardWatches: true }),
    cachePersistor.purge,
    cachePersistor.resume,
  ];
  // Erased before the requests, in case the user closes the app meanwhile, and again after them, since the screens are
  // still mounted until then and may write.
  for (const step of [...erase, () => notifyServices(client, isSessionOver ? null : sid), ...erase]) {
    try {
      await step();
    } catch (error) {
      // A step that fails must not keep the others from erasing the rest.
      console.log(error);
    }
  }
}

let running: Promise<void> | undefined;

/** Erases all data of the user from this device. The caller then restarts the app through `LogoutContext`. */
export function signOut(client: ApolloClient, options: SignOutOptions = {}): Promise<void> {
  running ??= run(client, options).finally(() => {
    running = undefined;
  });
  return running;
}
