import notifee, {
  AndroidImportance,
  AndroidStyle,
  AndroidVisibility,
  type Event,
  EventType,
  type Notification,
} from 'react-native-notify-kit';
import { createInbox } from '@/platform/inbox';
import { quietly } from '@/platform/recorded/quietly';
import type { Notifications } from './types';

const DEFAULT_CHANNEL = 'default';

const call = <T>(run: () => T) => quietly('Notifications', run);

const taps = createInbox<Record<string, string>>(() => {
  call(() => {
    notifee.onForegroundEvent(handleEvent);
    notifee
      .getInitialNotification()
      .then((opened) => opened && handleTap(opened.notification))
      .catch(console.warn);
  });
});

/**
 * A tap that starts the app is reported twice: as an event, and as the notification that opened the app. Equal taps
 * within this time count once.
 */
const SAME_TAP_MS = 60_000;
let latest: { content: string; at: number } | undefined;

function handleTap({ id, data = {} }: Notification) {
  const at = Date.now();
  // A notification that replaces another one has the same id, so their data are compared, too.
  const content = JSON.stringify([id, ...Object.entries(data).sort()]);
  if (latest?.content === content && at - latest.at < SAME_TAP_MS) return;
  latest = { content, at };
  taps.deliver(data as Record<string, string>);
}

function handleEvent({ type, detail }: Event) {
  if (type === EventType.PRESS && detail.notification) handleTap(detail.notification);
}

// A tap may start the JavaScript before there is any screen, so this handler must be set as soon as this file is
// loaded.
call(() => notifee.onBackgroundEvent(async (event) => handleEvent(event)));

/** Creates the channel if the phone does not know it: the notification would never be shown. */
async function ensureChannel(id: string): Promise<string> {
  if (!(await notifee.isChannelCreated(id))) {
    // These settings hold as long as the app is installed: only the user can change them.
    await notifee.createChannel({ id, name: id, importance: AndroidImportance.HIGH, sound: 'default' });
  }
  return id;
}

export const notifications: Notifications = {
  async show({ id, title, body, subText, bigPicture, largeIcon, color, channelId, data }) {
    try {
      await notifee.displayNotification({
        id,
        title,
        body,
        subtitle: subText,
        data,
        android: {
          channelId: await ensureChannel(channelId || DEFAULT_CHANNEL),
          smallIcon: 'ic_notification',
          largeIcon: largeIcon || 'ic_notification_large',
          color,
          importance: AndroidImportance.HIGH,
          visibility: AndroidVisibility.PRIVATE,
          pressAction: { id: 'default' },
          ...(bigPicture ? { style: { type: AndroidStyle.BIGPICTURE, picture: bigPicture } } : null),
        },
        ios: { sound: 'default' },
      });
    } catch (error) {
      console.warn('The notification could not be shown.', error);
    }
  },
  clear: async () => call(() => notifee.cancelAllNotifications()),
  onTapped: taps.listen,
};
