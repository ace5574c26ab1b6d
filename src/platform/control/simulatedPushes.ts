import type { PushMessage } from '@/names/control';
import { deviceControl } from '@/platform/control';
import { createInbox } from '@/platform/inbox';

/**
 * Push messages that the sandbox simulates: those that arrive, and those that the user has tapped in the system's list.
 */
export const arrivedPushes = createInbox<PushMessage>();
export const tappedPushes = createInbox<PushMessage>();

deviceControl.onCommand('push', ({ message, tapped }) => (tapped ? tappedPushes : arrivedPushes).deliver(message));
