/** A hash that tells whether two files are the same. It is not cryptographic: never use it for security. */
export function fingerprint(bytes: Uint8Array): string {
  let [one, other] = [0x811c9dc5, 0x2f0b4c47];
  for (const byte of bytes) {
    one = Math.imul(one ^ byte, 0x01000193);
    other = Math.imul(other ^ byte, 0x5bd1e995);
    other ^= other >>> 15;
  }
  return [bytes.length, one >>> 0, other >>> 0].map((part) => part.toString(36)).join('.');
}
