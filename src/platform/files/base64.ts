const CHUNK = 0x8000;

/** The bytes of a base64 text or of a data URL. */
export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  const data = text.startsWith('data:') ? text.slice(text.indexOf(',') + 1) : text;
  return Uint8Array.from(atob(data), (letter) => letter.charCodeAt(0));
}

export function toBase64(bytes: Uint8Array): string {
  let letters = '';
  for (let start = 0; start < bytes.length; start += CHUNK) {
    letters += String.fromCharCode(...bytes.subarray(start, start + CHUNK));
  }
  return btoa(letters);
}
