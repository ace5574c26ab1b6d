import type { ApolloClient } from '@apollo/client';
import { cachePersistor } from '@/api/persistor';
import { resetUserEmail } from '@/services/errors';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { forgetRemembered } from '@/services/remembered';
import { removeAll } from '@/services/storage';

interface SignOutOptions {
  /** What still needs the session, such as taking this device off the push list. */
  before?: () => Promise<unknown>;
}

type Step = () => unknown;

const LONGEST_FAREWELL_MS = 5000;

/** A server that does not answer must not keep the user from leaving. */
const inTime = (step: () => Promise<unknown>) => () =>
  Promise.race([step(), new Promise((resolve) => setTimeout(resolve, LONGEST_FAREWELL_MS))]);

/** Nobody waits for it: the phone's services may take their time. */
async function leaveGoogle(): Promise<void> {
  try {
    const { google } = await import('@/platform/google');
    await google.signOut();
  } catch (error) {
    console.log(error);
  }
}

async function run(client: ApolloClient, { before }: SignOutOptions): Promise<void> {
  const steps: Step[] = [
    ...(before ? [inTime(before)] : []),
    removeAll,
    forgetRemembered,
    FunnelMetrics.reset,
    resetUserEmail,
    cachePersistor.pause,
    () => client.clearStore(),
    cachePersistor.purge,
    cachePersistor.resume,
    () => void leaveGoogle(),
  ];
  for (const step of steps) {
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
