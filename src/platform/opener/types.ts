/** Opens addresses in other apps. */
export interface Opener {
  /** Accepts only web, mail and phone addresses, since an address may come from a server or a web page. */
  openLink(address: string): Promise<void>;
  /** Opens the system's settings of this app, where the user can grant a denied permission. */
  openSettings(): Promise<void>;
}
