import type { RouteName } from './routes';

/**
 * The phone's facilities as the browser build simulates them. The app fetches this record from
 * `GET /__control/device` at start, before anything reads the store; later changes come as a "device" command.
 */
export interface DeviceControl {
  os: 'android' | 'ios';
  /** Application id; one that ends in "staging" is a build for testers. */
  bundleId: string;
  /** What the network monitor reports. */
  online: boolean;
  /** The phone's screen lock: whether one is set up, and whether the next unlock succeeds. */
  appLock: { secure: boolean; unlocks: boolean };
  /** A newer app version in the app store, if any. */
  storeUpdate: { version: string; mandatory: boolean } | null;
  /** An over-the-air update waiting to be installed, if any. */
  codeUpdate: { label: string; mandatory: boolean } | null;
  /** Parameters of the remote configuration by name. */
  remoteConfig: Record<string, string>;
  /** Phone number that the number chooser offers. */
  phoneHint: string | null;
  /** The installed UPI apps. On iOS there is no package name, and `appName` is the payment service's key of the app. */
  upiApps: { packageName?: string; appName: string }[];
  /** The files in the Downloads folder of an old phone. Null for newer ones, where an app sees only its own files. */
  downloads: { name: string; uri: string; size: number; modifiedAt: number }[] | null;
  /** Token that the push service gives this device. */
  pushToken: string;
  /**
   * Replaces all that the app has stored, before its first read, so that a test can start with a signed-in user.
   * Sent only once, so that after a reload the store holds what the app itself has written.
   */
  stored: Record<string, string> | null;
}

/** Where a browser tab stores the link that has opened the app in it. */
export const OPENING_LINK = 'openingLink';

/** A push message as the push service delivers it. */
export interface PushMessage {
  title?: string;
  body?: string;
  data: Record<string, string>;
}

/**
 * The commands that a test or a developer can send to the running app. Each is one server-sent event of
 * `GET /__control/events` with the command as JSON. Those sent before the app listens are delivered once it does.
 */
export type ControlCommand =
  | { type: 'device'; device: DeviceControl }
  | { type: 'open'; route: RouteName; params: Record<string, unknown> }
  | { type: 'theme'; theme: 'light' | 'dark' }
  /** The user has tapped a link to the app, for example in a mail. */
  | { type: 'link'; url: string }
  /** `tapped`: the user has tapped the notification. */
  | { type: 'push'; message: PushMessage; tapped: boolean }
  /** A text message arrives, from which the app can read a one-time code. */
  | { type: 'sms'; text: string };
