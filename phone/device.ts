import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';

/** What a phone keeps while the app is closed. */
export class Device {
  readonly files = new Map<string, Uint8Array>();
  readonly secrets = new Map<string, string>();
  /** What lies in the folder of downloads. */
  readonly downloads = new Map<string, Uint8Array>();
  /** What the user picks when the app asks for a file. */
  picks: { uri: string; name: string; mimeType: string; size: number } | null = null;
  /** Web addresses and files that the app handed to another one. */
  readonly opened: string[] = [];
}

interface Request {
  method: string;
  headers: [string, string][];
}

/** The same road to the network that the phone's native code takes. */
async function send(address: string, { method, headers }: Request, body: Uint8Array | null) {
  const answer = await fetch(address, { method, headers, body: body as BodyInit | null });
  return {
    status: answer.status,
    statusText: answer.statusText,
    url: answer.url,
    headers: [...answer.headers],
    body: new Uint8Array(await answer.arrayBuffer()),
  };
}

const [IV, TAG] = [12, 16];

/** What the scripts that stand for native classes ask of the device. Addresses of the emulator lead to the sandbox. */
export function hostOf(device: Device, sandbox: string, carry: <T>(value: T) => T) {
  const keyOf = (text: string) => Buffer.from(text, 'base64');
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
    open(sealed: Uint8Array, key: string) {
      const opener = createDecipheriv('aes-256-gcm', keyOf(key), sealed.slice(0, IV));
      opener.setAuthTag(sealed.slice(-TAG));
      return carry(new Uint8Array(Buffer.concat([opener.update(sealed.slice(IV, -TAG)), opener.final()])));
    },
    send: (address: string, init: Request, body: Uint8Array | null) =>
      carry(send(address.replace('http://10.0.2.2:4000', sandbox), init, body)),
  };
}
