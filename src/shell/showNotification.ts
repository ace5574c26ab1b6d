import { VontraNotificationModule } from '@/platform/nativeModules';
import { notifications } from '@/platform/notifications';
import type { LocalNotification } from '@/platform/notifications/types';
import type { PushMessage } from '@/platform/push/types';
import { isAndroid } from '@/services/platformChecks';

type Data = Record<string, string>;

/** All notifications have the same id, so that each one replaces the one before. */
const ID = '0';

const marketingNotification = (data: Data): LocalNotification => ({
  id: ID,
  title: data.nt,
  body: data.nm,
  subText: data.wzrk_st,
  bigPicture: data.wzrk_bp,
  largeIcon: data.ico,
  color: data.wzrk_clr || 'white',
  channelId: data.wzrk_cid,
  data: { ...(data.wzrk_dl ? { path: data.wzrk_dl } : null), ...data },
});

const serverNotification = (data: Data): LocalNotification => ({
  id: ID,
  title: data.title,
  body: data.message,
  subText: data.subText,
  bigPicture: data.image,
  largeIcon: data.smallImage,
  channelId: data.channelId,
  data,
});

export const isMarketing = ({ data }: PushMessage) => !!data?.wzrk_pn;

/** Shows a push from the engagement service or the app's own server. Other pushes are not meant for the user. */
export async function showNotification(message: PushMessage): Promise<void> {
  const { data } = message;
  if (!data) return;
  if (isMarketing(message)) {
    await notifications.show(marketingNotification(data));
    if (isAndroid()) VontraNotificationModule?.pushNotificationViewEvent(data);
  } else if (data.src === 'save') {
    await notifications.show(serverNotification(data));
  }
}
