import type { RouteName } from './routes';

/**
 * What the browser build's platform modules play, since a browser has no such facility. The app fetches it from
 * `GET /__control/device` at start, before anything reads the store; later changes come as a "device" command.
 */
export interface DeviceControl {
  os: 'android' | 'ios';
  /** Application id; one that ends in "staging" is a build for testers. */
  bundleId: string;
  /** What the network monitor reports. */
  online: boolean;
  /** The device's own lock: whether one is set up, and how the next unlocking ends. */
  appLock: { secure: boolean; unlocks: boolean };
  /** An app version waiting in the store, if any. */
  storeUpdate: { version: string; mandatory: boolean } | null;
  /** An over-the-air update waiting to be installed, if any. */
  codeUpdate: { label: string; mandatory: boolean } | null;
  /** Parameters of remote configuration by name; the values are texts. */
  remoteConfig: Record<string, string>;
  /** Phone number that the number chooser offers. */
  phoneHint: string | null;
  /** The apps that pay by UPI. On iOS there are only names, the payment service's keys of the apps. */
  upiApps: { packageName?: string; appName: string }[];
  /** What lies in the folder of downloads on an old phone; newer ones show none of it. */
  downloads: { name: string; uri: string; size: number; modifiedAt: number }[] | null;
  /** Token that the push service gives this device. */
  pushToken: string;
  /**
   * Written into the encrypted store before its first read: this is how a test starts as a signed-in person.
   * Handed over once, so that a reload shows what the app itself has kept.
   */
  stored: Record<string, string> | null;
}

/** A push message as the push service delivers it. */
export interface PushMessage {
  title?: string;
  body?: string;
  data: Record<string, string>;
}

/**
 * What a test or a developer asks of the running app. Each comes as one server-sent event of `GET /__control/events`
 * whose data is the command as JSON; those sent before the app listens are delivered when it does.
 */
export type ControlCommand =
  | { type: 'device'; device: DeviceControl }
  | { type: 'open'; route: RouteName; params: Record<string, unknown> }
  | { type: 'theme'; theme: 'light' | 'dark' }
  /** A link that the phone hands to the app, as from a mail or another app. */
  | { type: 'link'; url: string }
  /** `tapped`: the user opened the app by it. */
  | { type: 'push'; message: PushMessage; tapped: boolean }
  /** A text message that the code reader receives. */
  | { type: 'sms'; text: string };
