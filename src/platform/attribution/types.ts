/** Standard events of the attribution service that the app logs. */
export type StandardEvent = 'LOGIN' | 'COMPLETE_REGISTRATION' | 'VIEW_CART' | 'PURCHASE';

export type LinkParameters = Record<string, unknown>;

/** The deep-link attribution service. */
export interface Attribution {
  setIdentity(identity: string): void;
  /** What is logged from now on belongs to nobody. */
  forgetIdentity(): void;
  logStandardEvent(event: StandardEvent, details?: { alias?: string }): void;
  logCustomEvent(name: string): void;
  /**
   * Delivers the parameters of each link once. A link that opened the app before anyone listened is kept
   * for the first subscriber. Returns the function that ends the subscription.
   */
  onLink(listener: (parameters: LinkParameters) => void): () => void;
}
