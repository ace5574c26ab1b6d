export interface LocalNotification {
  /** A notification takes the place of an earlier one with the same id. */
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
  /** Handed back when the user taps the notification. */
  data: Record<string, string>;
}

/** Notifications that the app itself puts on the device. */
export interface Notifications {
  /** Never rejects: a notification that cannot be shown is reported to the console. */
  show(notification: LocalNotification): Promise<void>;
  /** Takes away all that the device still shows. */
  clear(): Promise<void>;
  /** The data of each tapped notification, once, beginning with the one that opened the app. */
  onTapped(listener: (data: Record<string, string>) => void): () => void;
}
