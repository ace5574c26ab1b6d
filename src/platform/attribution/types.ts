/** Standard events of the attribution service that the app logs. */
export type StandardEvent = 'LOGIN' | 'COMPLETE_REGISTRATION' | 'VIEW_CART' | 'PURCHASE';

export type LinkParameters = Record<string, unknown>;

/** The deep-link attribution service. */
export interface Attribution {
  setIdentity(identity: string): void;
  /** Events logged after this belong to no user. */
  forgetIdentity(): void;
  logStandardEvent(event: StandardEvent, details?: { alias?: string }): void;
  logCustomEvent(name: string): void;
  /**
   * Calls back once with the parameters of each link. The link that opened the app is kept until there is a listener.
   * Returns a function that ends the subscription.
   */
  onLink(listener: (parameters: LinkParameters) => void): () => void;
}
