import { FORMER_PUSH_TOKEN } from '@/names/storageKeys';
import { push } from '@/platform/push';
import { removeItem, retrieveData, storeData } from '@/services/storage';

let running: Promise<void> | undefined;

async function giveBack(): Promise<void> {
  await storeData(FORMER_PUSH_TOKEN, 'true').catch(console.debug);
  await push.forgetToken();
  await removeItem(FORMER_PUSH_TOKEN);
}

/** What is sent to whoever leaves must not reach the next user. In a tunnel the phone remembers that it is still to be done. */
export function giveBackPushToken(): Promise<void> {
  // A second one that ends late would take the next user's token.
  running ??= giveBack().finally(() => {
    running = undefined;
  });
  return running;
}

/** Before a token is asked for; rejects while the push service is out of reach. */
export async function giveBackFormerPushToken(): Promise<void> {
  // One that was begun in a tunnel may fail only after it.
  await running?.catch(() => undefined);
  if (await retrieveData(FORMER_PUSH_TOKEN)) await giveBackPushToken();
}
