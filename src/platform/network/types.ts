/** Starts as "unknown"; `settled()` resolves with the first real report, or after two seconds without one. */
export type Reachability = 'unknown' | 'online' | 'offline';

export interface NetworkMonitor {
  current(): Reachability;
  settled(): Promise<Reachability>;
  onChange(listener: (state: Reachability) => void): () => void;
}
