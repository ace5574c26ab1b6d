/** The cookies of web views. The app's own requests neither read nor write them. */
export interface WebCookies {
  set(address: string, name: string, value: string): Promise<void>;
  /** Removes the cookies of all sites. */
  clear(): Promise<void>;
}
