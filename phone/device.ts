import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';

const [IV, TAG] = [12, 16];
const keyOf = (text: string) => Buffer.from(text, 'base64');

function unseal(sealed: Uint8Array, key: string): Uint8Array {
  const opener = createDecipheriv('aes-256-gcm', keyOf(key), sealed.slice(0, IV));
  opener.setAuthTag(sealed.slice(-TAG));
  return new Uint8Array(Buffer.concat([opener.update(sealed.slice(IV, -TAG)), opener.final()]));
}

/** What a phone keeps while the app is closed. */
export class Device {
  readonly files = new Map<string, Uint8Array>();
  readonly secrets = new Map<string, string>();
  /** What the user chooses in the system's list of files; nothing unless a test says so. */
  document: { name: string; type: string; content: string } | null = null;
  /** What the payment gateway was opened with. */
  readonly checkouts: Record<string, unknown>[] = [];

  /** The app's encrypted store, opened with the key that the phone holds for it. */
  stored(): Record<string, string> {
    const sealed = this.files.get('file:///app/documents/store');
    return sealed ? JSON.parse(new TextDecoder().decode(unseal(sealed, this.secrets.get('store.key')!))) : {};
  }
}

interface Request {
  method: string;
  headers: [string, string][];
}

/** An emulator reaches the developer's machine under an address of its own. */
const SANDBOX_OF_PHONES = 'http://10.0.2.2:4000';

/** The road to the network that all native code takes. */
export async function send(sandbox: string, address: string, { method, headers }: Request, body: BodyInit | null) {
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
export function hostOf(device: Device, sandbox: string, carry: <T>(value: T) => T) {
  return {
    files: device.files,
    decode: (bytes: Uint8Array) => new TextDecoder().decode(bytes),
    typeOf: (uri: string) => (uri.endsWith('.pdf') ? 'application/pdf' : ''),
    newKey: () => randomBytes(32).toString('base64'),
    seal(data: Uint8Array, key: string) {
      const iv = randomBytes(IV);
      const cipher = createCipheriv('aes-256-gcm', keyOf(key), iv);
      return carry(new Uint8Array(Buffer.concat([iv, cipher.update(data), cipher.final(), cipher.getAuthTag()])));
    },
    open: (sealed: Uint8Array, key: string) => carry(unseal(sealed, key)),
    send: (address: string, init: Request, body: Uint8Array | null) =>
      carry(send(sandbox, address, init, body as BodyInit | null)),
  };
}
