/** Over-the-air updates: newer JavaScript that does not come through the app store. */
export interface ScriptUpdates {
  /**
   * Downloads newer JavaScript, which runs from the next start on. If it is mandatory, the app must restart without
   * waiting for the user.
   */
  fetchNewer(): Promise<{ isMandatory: boolean }>;
  /** Restarts the app with the downloaded JavaScript. */
  restart(): Promise<void>;
}
