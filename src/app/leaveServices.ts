import { attribution } from '@/platform/attribution';
import { notifications } from '@/platform/notifications';
import { push } from '@/platform/push';

/**
 * The user leaves, and nothing that outside services still send or show may reach whoever takes the phone next: what
 * lies among its notifications, what is sent to its old push token, what the next visitor does in the former name.
 */
export async function leaveServices(): Promise<void> {
  attribution.forgetIdentity();
  await Promise.all([notifications.clear(), push.forgetToken()]);
}
