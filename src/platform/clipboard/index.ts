import * as Clipboard from 'expo-clipboard';

/** Phone and browser alike. A browser may refuse; nobody waits for the copy. */
export function copyStringToClipboard(text: string): void {
  Clipboard.setStringAsync(text).catch(console.warn);
}
