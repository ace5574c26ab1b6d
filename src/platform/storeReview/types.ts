export interface StoreReview {
  /**
   * Asks the user for a rating inside the app. Resolves with whether the system has accepted the request, never with
   * the rating.
   */
  requestReview(): Promise<boolean>;
  /** Opens the app's page in the store. */
  openStorePage(): Promise<void>;
}
