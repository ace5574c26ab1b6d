export interface LocalNotification {
  /** A notification replaces an earlier one with the same id. */
  id: string;
  title?: string;
  body?: string;
  subText?: string;
  /** Address of the picture shown when the notification is opened up. */
  bigPicture?: string;
  /** Address of the small picture beside the text. */
  largeIcon?: string;
  color?: string;
  channelId?: string;
  /** Passed to `onTapped` when the user taps the notification. */
  data: Record<string, string>;
}

/** Notifications that the app itself shows on the device. */
export interface Notifications {
  /** Never rejects: a notification that cannot be shown is reported to the console. */
  show(notification: LocalNotification): Promise<void>;
  /** Removes all notifications that are still visible. */
  clear(): Promise<void>;
  /** Calls back once with the data of each tapped notification, starting with the one that opened the app. */
  onTapped(listener: (data: Record<string, string>) => void): () => void;
}
