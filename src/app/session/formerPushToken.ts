import { FORMER_PUSH_TOKEN } from '@/names/storageKeys';
import { push } from '@/platform/push';
import { removeItem, retrieveData, storeData } from '@/services/storage';

let running: Promise<void> | undefined;

async function deleteToken(): Promise<void> {
  await storeData(FORMER_PUSH_TOKEN, 'true').catch(console.debug);
  await push.forgetToken();
  await removeItem(FORMER_PUSH_TOKEN);
}

/**
 * Deletes the push token at sign-out, so that the next user of the phone doesn't get the notifications of the last one.
 * While offline, it is noted on the phone and done later.
 */
export function deletePushToken(): Promise<void> {
  // A second deletion that finishes late would delete the next user's token.
  running ??= deleteToken().finally(() => {
    running = undefined;
  });
  return running;
}

/** Call it before requesting a new token. Rejects while the push service can't be reached. */
export async function deleteFormerPushToken(): Promise<void> {
  // A deletion that was started offline may still be running, and fail.
  await running?.catch(() => undefined);
  if (await retrieveData(FORMER_PUSH_TOKEN)) await deletePushToken();
}
