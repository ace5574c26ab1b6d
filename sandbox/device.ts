import type { ControlCommand, DeviceControl } from '@/names/control';
import { perWorld } from './world';

/** The app's remote configuration, as in production. Settings that are missing here have a default in the app. */
export const APP_SETTINGS = {
  showNewFundPage: true,
  enableGmailOniOS: true,
  importFunds: { upload: true, forward: true, auto: true },
  /** The user is not asked again for a week after closing the prompt, and for three months after rating the app. */
  ratingConfig: {
    isPlayStoreRatingEnabled: true,
    pauseSeconds: 7 * 86_400,
    relaunchSeconds: 30,
    deepSleepSeconds: 90 * 86_400,
  },
  appShareConfig: {
    inAppShareEnabled: true,
    profileShareMessage:
      'I invest in mutual funds and file my tax return with Vontra. Have a look at the app: {origin}',
  },
};

const UPI_APPS: DeviceControl['upiApps'] = [
  { packageName: 'com.sbi.upi', appName: 'SBI Pay' },
  { packageName: 'net.one97.paytm', appName: 'Paytm' },
  { packageName: 'com.mobikwik_new', appName: 'MobiKwik' },
  { packageName: 'com.phonepe.app', appName: 'PhonePe' },
  { packageName: 'in.example.unsupported', appName: 'Unsupported' },
  { packageName: 'com.google.android.apps.nbu.paisa.user', appName: 'GPay' },
];

export const NEW_DEVICE: DeviceControl = {
  os: 'android',
  bundleId: 'in.vontra.app',
  online: true,
  appLock: { secure: false, unlocks: true },
  storeUpdate: null,
  codeUpdate: null,
  remoteConfig: { app_settings: JSON.stringify(APP_SETTINGS) },
  phoneHint: null,
  upiApps: UPI_APPS,
  downloads: null,
  pushToken: 'sandbox-push-token',
  // After a reset, the app forgets its former user.
  stored: {},
};

/** The simulated phone: what its platform modules report, and the event stream to the running app. */
class Device {
  record: DeviceControl = { ...NEW_DEVICE };
  /** Values that `be` stores on the device in addition to the session. */
  alwaysStored: Record<string, string> = {};
  private waiting: ControlCommand[] = [];
  private listeners = new Set<(command: ControlCommand) => void>();

  /** Returns the record. The stored values are only included the first time. */
  handOver(): DeviceControl {
    const handed = this.record;
    this.record = { ...handed, stored: null };
    return handed;
  }

  command(command: ControlCommand): void {
    if (this.listeners.size === 0) this.waiting.push(command);
    for (const listener of this.listeners) listener(command);
  }

  /** A stream of server-sent events. It begins with the commands that came before the app listened. */
  listen(): Response {
    const encoder = new TextEncoder();
    let listener: (command: ControlCommand) => void;
    const body = new ReadableStream<Uint8Array>({
      start: (stream) => {
        listener = (command) => stream.enqueue(encoder.encode(`data: ${JSON.stringify(command)}\n\n`));
        this.listeners.add(listener);
        stream.enqueue(encoder.encode('retry: 500\n\n'));
        for (const command of this.waiting.splice(0)) listener(command);
      },
      cancel: () => {
        this.listeners.delete(listener);
      },
    });
    return new Response(body, { headers: { 'content-type': 'text/event-stream', 'cache-control': 'no-store' } });
  }
}

export const deviceOf = perWorld(() => new Device());
