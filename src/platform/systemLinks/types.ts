/** Links that the phone hands to the app, as from a mail or another app. */
export interface SystemLinks {
  /** Delivers each address once, beginning with the one that opened the app. Returns the function that ends it. */
  onLink(listener: (address: string) => void): () => void;
  /**
   * Asks which address has opened this window. Android may close a window and open another while the scripts live on.
   * Returns what to call when the window closes.
   */
  windowOpened(): () => void;
}
