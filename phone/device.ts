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

/** Older Androids count the seal as text, and the bytes that were kept for it stay empty behind the opened text. */
const LENGTH_KNOWN = 28;

const newKey = () => randomBytes(32).toString('base64');

const STORE = 'file:///app/documents/store';
const STORE_KEY = 'store.key';

/** What a phone keeps while the app is closed. */
export class Device {
  /** Android's own number of its version; 24 is Android 7, the oldest that the app runs on. */
  androidVersion = 34;
  /** Whether its user has set a PIN, a pattern or a finger. */
  hasLock = false;
  /** How the system draws its bars and what it tells web pages. */
  theme: 'light' | 'dark' | 'unspecified' = 'light';
  readonly files = new Map<string, Uint8Array>();
  readonly secrets = new Map<string, string>();
  /** What the user chooses in the system's list of files; nothing unless a test says so. */
  document: { name: string; type: string; content: string } | null = null;
  /** Name of the picture that the user chooses in the system's photos. */
  photo: string | null = null;
  /** What the payment gateway was opened with. */
  readonly checkouts: Record<string, unknown>[] = [];

  /** What the share sheet was opened with. */
  readonly shared: { message: string; hasPicture: boolean }[] = [];
  /** Whether another file can be written. */
  hasRoom = true;
  /** Whether there is memory for a picture of the screen. */
  hasMemory = true;

  /** The link of another app that opened this one. */
  link: string | null = null;
  /** The notification that was tapped to open the app. */
  tapped: { id: string; data: Record<string, string> } | null = null;
  /** Addresses that the app handed to other apps. */
  readonly handedOver: string[] = [];

  /** What the app's window is opened by from now on; nothing is the app's icon. */
  openBy({ link = null, tapped = null }: Partial<Pick<Device, 'link' | 'tapped'>>): void {
    this.link = link;
    this.tapped = tapped;
  }

  /** The app ended between deleting its old store and renaming the new one. */
  endWhileStoring(): void {
    this.files.set(`${STORE}.next`, this.files.get(STORE)!);
    this.files.delete(STORE);
  }

  /** Leaves the app as it would be found after earlier use. */
  store(values: Record<string, string>): void {
    const key = newKey();
    this.secrets.set(STORE_KEY, key);
    this.files.set(STORE, seal(new TextEncoder().encode(JSON.stringify(values)), key));
  }

  /** The app's encrypted store, opened with the key that the phone holds for it. */
  stored(): Record<string, string> {
    const sealed = this.files.get(STORE);
    return sealed ? JSON.parse(new TextDecoder().decode(unseal(sealed, this.secrets.get(STORE_KEY)!))) : {};
  }
}

interface Request {
  method: string;
  headers: [string, string][];
}

/** Where the sandbox stands for a phone in the same network: `buildScripts.ts` gives this address to the app. */
export const SANDBOX_OF_PHONES = 'http://192.168.1.20:4000';

export interface Network {
  sandbox: string;
  allowsHttp: boolean;
}

/** The road to the network that all native code takes. */
export async function send(network: Network, address: string, { method, headers }: Request, body: BodyInit | null) {
  const { sandbox, allowsHttp } = network;
  if (!allowsHttp && address.startsWith('http:')) {
    throw new Error(`CLEARTEXT communication to ${new URL(address).hostname} not permitted by network security policy`);
  }
  const answer = await fetch(address.replace(SANDBOX_OF_PHONES, sandbox), { method, headers, body });
  return {
    status: answer.status,
    statusText: answer.statusText,
    url: answer.url,
    headers: [...answer.headers],
    body: new Uint8Array(await answer.arrayBuffer()),
  };
}

/** What the scripts that stand for native classes ask of the device. */
export function hostOf(device: Device, network: Network, carry: <T>(value: T) => T) {
  return {
    files: device.files,
    decode: (bytes: Uint8Array) => new TextDecoder().decode(bytes),
    typeOf: (uri: string) => (uri.endsWith('.pdf') ? 'application/pdf' : ''),
    newKey,
    seal: (data: Uint8Array, key: string) => carry(seal(data, key)),
    open(sealed: Uint8Array, key: string) {
      const opened = unseal(sealed, key);
      if (device.androidVersion >= LENGTH_KNOWN) return carry(opened);
      return carry(new Uint8Array([...opened, ...new Uint8Array(TAG)]));
    },
    send: (address: string, init: Request, body: Uint8Array | null) =>
      carry(send(network, address, init, body as BodyInit | null)),
  };
}
