import { attribution } from '@/platform/attribution';
import { notifications } from '@/platform/notifications';
import { giveBackPushToken } from './formerPushToken';

async function leaveGoogle(): Promise<void> {
  const { google } = await import('@/platform/google');
  await google.signOut();
}

/**
 * The user leaves, and nothing that outside services still send or show may reach whoever takes the phone next: what
 * lies among its notifications, what is sent to its old push token, what the next visitor does in the former name, a
 * mailbox that Google still opens.
 */
export async function leaveServices(): Promise<void> {
  attribution.forgetIdentity();
  // Nobody waits for this one: it may take its time.
  leaveGoogle().catch(console.log);
  await Promise.all([notifications.clear(), giveBackPushToken()]);
}
