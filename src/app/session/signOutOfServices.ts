import { attribution } from '@/platform/attribution';
import { notifications } from '@/platform/notifications';
import { deletePushToken } from './formerPushToken';

async function signOutOfGoogle(): Promise<void> {
  const { google } = await import('@/platform/google');
  await google.signOut();
}

/**
 * Signs out of outside services, so that the next user of the phone gets nothing of the last one: no notifications, no
 * access to their Google account, and no analytics in their name.
 */
export async function signOutOfServices(): Promise<void> {
  attribution.forgetIdentity();
  // Not awaited: this may take long.
  signOutOfGoogle().catch(console.log);
  await Promise.all([notifications.clear(), deletePushToken()]);
}
