/** Texts that can be changed without a new build. */
export interface RemoteConfiguration {
  /** The current text, possibly from an earlier start; empty if there is none. */
  text(name: string): string;
  /** Fetches and applies new texts, unless the last fetch is more recent than the interval. */
  refresh(minimumIntervalMs: number): Promise<void>;
}
