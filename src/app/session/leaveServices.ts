import { attribution } from '@/platform/attribution';
import { notifications } from '@/platform/notifications';
import { giveBackPushToken } from './formerPushToken';

async function leaveGoogle(): Promise<void> {
  const { google } = await import('@/platform/google');
  await google.signOut();
}

/**
 * Signs out of outside services, so that the next user of the phone gets nothing of the last one: no notifications, no
 * access to their Google account, and no analytics in their name.
 */
export async function leaveServices(): Promise<void> {
  attribution.forgetIdentity();
  // Not awaited: this may take long.
  leaveGoogle().catch(console.log);
  await Promise.all([notifications.clear(), giveBackPushToken()]);
}
