/** Links that the phone hands to the app, as from a mail or another app. */
export interface SystemLinks {
  /** Delivers each address once, beginning with the one that opened the app. Returns the function that ends it. */
  onLink(listener: (address: string) => void): () => void;
}
