/** Texts that the maker can change without a new build. */
export interface RemoteConfiguration {
  /** The text in force, which may be from an earlier start; empty when there is none. */
  text(name: string): string;
  /** Fetches new texts and puts them in force, unless the last fetch is more recent than the interval. */
  refresh(minimumIntervalMs: number): Promise<void>;
}
