import * as Clipboard from 'expo-clipboard';

/** For phones and browsers. A browser may refuse to copy, which is only logged. */
export function copyStringToClipboard(text: string): void {
  Clipboard.setStringAsync(text).catch(console.warn);
}
