export interface StoreReview {
  /** Asks for a rating inside the app. Resolves with whether the system took the request, never with the rating. */
  requestReview(): Promise<boolean>;
  /** The app's own page in the store. */
  openStorePage(): Promise<void>;
}
