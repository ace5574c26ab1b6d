import { useEffect, useRef } from 'react';
import { EVENT_NOTIFICATION_CLICKED } from '@/names/events';
import { device } from '@/platform/device';
import { VontraNotificationModule } from '@/platform/nativeModules';
import { notifications } from '@/platform/notifications';
import { recordEvent } from '@/services/analytics';
import { isAndroid } from '@/services/platformChecks';
import { withoutPrivateData } from '@/services/privateData';

/** Calls `take` with the path of each tapped notification, after the first render. Use it once at a time. */
export function useTappedNotifications(take: (path: string) => void, isListening = true): void {
  const latest = useRef(take);
  latest.current = take;
  useEffect(() => {
    if (!isListening) return undefined;
    let stop = () => {};
    const timer = setTimeout(() => {
      stop = notifications.onTapped((data) => {
        if (data.path) {
          recordEvent({ eventName: EVENT_NOTIFICATION_CLICKED, extraInfo: { OS: device.os, ...data } });
          latest.current(data.path);
        }
        const reported = { ...data, ...(data.path && { path: withoutPrivateData(data.path) }) };
        if (isAndroid()) VontraNotificationModule?.pushNotificationClickedEvent(reported);
      });
    }, 0);
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [isListening]);
}
