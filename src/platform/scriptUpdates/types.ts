/** Newer scripts that reach the app without its store. */
export interface ScriptUpdates {
  /** Fetches newer scripts, which run from the next start on. Tells whether that start must not wait for the user. */
  fetchNewer(): Promise<{ isMandatory: boolean }>;
  /** Starts the app anew with the scripts that were fetched. */
  restart(): Promise<void>;
}
