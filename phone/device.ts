import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';

const [IV, TAG] = [12, 16];
const keyOf = (text: string) => Buffer.from(text, 'base64');

function unseal(sealed: Uint8Array, key: string): Uint8Array {
  const opener = createDecipheriv('aes-256-gcm', keyOf(key), sealed.slice(0, IV));
  opener.setAuthTag(sealed.slice(-TAG));
  return new Uint8Array(Buffer.concat([opener.update(sealed.slice(IV, -TAG)), opener.final()]));
}

function seal(data: Uint8Array, key: string): Uint8Array {
  const iv = randomBytes(IV);
  const cipher = createCipheriv('aes-256-gcm', keyOf(key), iv);
  return new Uint8Array(Buffer.concat([iv, cipher.update(data), cipher.final(), cipher.getAuthTag()]));
}

/** On older versions, decrypted data ends with as many zero bytes as the authentication tag had. */
const EXACT_LENGTH_SINCE = 28;

const newKey = () => randomBytes(32).toString('base64');

const STORE = 'file:///app/documents/store';
const STORE_KEY = 'store.key';

/** What stays on the phone while the app is closed, and how its user and the system will react. */
export class Device {
  /** Android's own number of its version; 24 is Android 7, the oldest that the app runs on. */
  androidVersion = 34;
  /** Whether the user has set a PIN, a pattern or a fingerprint. */
  hasLock = false;
  /** The system's theme, used for its bars and reported to web pages. */
  theme: 'light' | 'dark' | 'unspecified' = 'light';
  readonly files = new Map<string, Uint8Array>();
  readonly secrets = new Map<string, string>();
  /** The file that the user will choose; without one, the user cancels. */
  document: { name: string; type: string; content: string } | null = null;
  /** Name of the picture that the user will choose; without one, the user cancels. */
  photo: string | null = null;
  /** Names of the files that the app has saved for the user. */
  readonly downloads: string[] = [];
  /** Options of each checkout that the app opened. */
  readonly checkouts: Record<string, unknown>[] = [];

  /** What the app passed to the share sheet. */
  readonly shared: { message: string; hasPicture: boolean }[] = [];
  /** Whether there is storage left for the picture that is shared. */
  hasRoom = true;
  /** Whether there is memory for a screenshot. */
  hasMemory = true;

  /** Whether each connection breaks before the end of a response. */
  losesConnection = false;

  /** The link in another app that opened this app. */
  link: string | null = null;
  /** The notification that was tapped to open the app. */
  tapped: { id: string; data: Record<string, string> } | null = null;
  /** Cookies of web pages, by the address that they were set for. */
  readonly cookies = new Map<string, string>();
  /** Whether the app remembers the Google account that the user has signed in with. */
  hasGoogleAccount = true;
  /** Whether the app has asked for the permission to show notifications. */
  hasAskedToNotify = false;
  /** Whether the system will give the app its next text message. It gives one for each request. */
  awaitsMessage = false;

  /** Addresses that the app handed to other apps. */
  readonly handedOver: string[] = [];

  /** Sets what the next window of the app is opened by. Without arguments, it is the app's icon. */
  openBy({ link = null, tapped = null }: Partial<Pick<Device, 'link' | 'tapped'>>): void {
    this.link = link;
    this.tapped = tapped;
  }

  /** Leaves the files as they are when the app ends between deleting its old store and renaming the new one. */
  endWhileStoring(): void {
    this.files.set(`${STORE}.next`, this.files.get(STORE)!);
    this.files.delete(STORE);
  }

  /** Writes the app's encrypted store, as earlier use of the app would have left it. */
  store(values: Record<string, string>): void {
    const key = newKey();
    this.secrets.set(STORE_KEY, key);
    this.files.set(STORE, seal(new TextEncoder().encode(JSON.stringify(values)), key));
  }

  /** The content of the app's encrypted store. */
  stored(): Record<string, string> {
    const sealed = this.files.get(STORE);
    return sealed ? JSON.parse(new TextDecoder().decode(unseal(sealed, this.secrets.get(STORE_KEY)!))) : {};
  }
}

interface Request {
  method: string;
  headers: [string, string][];
}

/** The sandbox's address in the phone's network, which `buildScripts.ts` puts into the app. `send` replaces it. */
export const SANDBOX_OF_PHONES = 'http://192.168.1.20:4000';

export interface Network {
  sandbox: string;
  allowsHttp: boolean;
  /** How many requests have no response yet. */
  running: number;
}

/** Sends a request for any native module. */
export async function send(network: Network, address: string, { method, headers }: Request, body: BodyInit | null) {
  const { sandbox, allowsHttp } = network;
  if (!allowsHttp && address.startsWith('http:')) {
    throw new Error(`CLEARTEXT communication to ${new URL(address).hostname} not permitted by network security policy`);
  }
  network.running += 1;
  try {
    const answer = await fetch(address.replace(SANDBOX_OF_PHONES, sandbox), { method, headers, body });
    return {
      status: answer.status,
      statusText: answer.statusText,
      url: answer.url,
      headers: [...answer.headers],
      body: new Uint8Array(await answer.arrayBuffer()),
    };
  } finally {
    network.running -= 1;
  }
}

/** What `expoModules.js` needs from outside its context. */
export function hostOf(device: Device, network: Network, carry: <T>(value: T) => T) {
  return {
    files: device.files,
    decode: (bytes: Uint8Array) => new TextDecoder().decode(bytes),
    typeOf: (uri: string) => (uri.endsWith('.pdf') ? 'application/pdf' : ''),
    losesConnection: () => device.losesConnection,
    newKey,
    seal: (data: Uint8Array, key: string) => carry(seal(data, key)),
    open(sealed: Uint8Array, key: string) {
      const opened = unseal(sealed, key);
      if (device.androidVersion >= EXACT_LENGTH_SINCE) return carry(opened);
      return carry(new Uint8Array([...opened, ...new Uint8Array(TAG)]));
    },
    send: (address: string, init: Request, body: Uint8Array | null) =>
      carry(send(network, address, init, body as BodyInit | null)),
  };
}
