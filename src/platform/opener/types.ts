/** Hands an address to whatever the device opens it with. */
export interface Opener {
  /** Takes web, mail and phone addresses and rejects any other: an address may come from a server or a page. */
  openLink(address: string): Promise<void>;
  /** The system's settings of this app, where a refused permission can be given. */
  openSettings(): Promise<void>;
}
