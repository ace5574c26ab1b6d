import type { NetworkMonitor, Reachability } from './types';

const FIRST_REPORT_MS = 2000;

/** Creates a monitor from the platform's reports. Before the first report the state is "unknown". */
export function createMonitor(subscribe: (report: (connected: boolean | null) => void) => void): NetworkMonitor {
  let state: Reachability = 'unknown';
  const listeners = new Set<(state: Reachability) => void>();
  let settle: (state: Reachability) => void = () => undefined;
  const first = new Promise<Reachability>((resolve) => {
    settle = resolve;
  });
  subscribe((connected) => {
    if (connected === null) return;
    state = connected ? 'online' : 'offline';
    settle(state);
    for (const listener of [...listeners]) listener(state);
  });
  return {
    current: () => state,
    settled: () => {
      if (state !== 'unknown') return Promise.resolve(state);
      const waited = new Promise<Reachability>((resolve) => setTimeout(() => resolve(state), FIRST_REPORT_MS));
      return Promise.race([first, waited]);
    },
    onChange: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
