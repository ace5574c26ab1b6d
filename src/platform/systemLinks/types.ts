/** Links that open the app, as from a mail or another app. */
export interface SystemLinks {
  /**
   * Calls back once with each address, starting with the one that opened the app. Returns a function that ends the
   * subscription.
   */
  onLink(listener: (address: string) => void): () => void;
  /**
   * Call it when the app's root component is mounted: it reports the link that has opened the window. Android may close
   * the window and open another one while the JavaScript keeps running. Returns a function to call when the root
   * component is unmounted.
   */
  windowOpened(): () => void;
}
