import type { HttpFetch } from './types';

const LONGEST_ANSWER_MS = 45_000;

/** Ends a request that nobody answers. Whoever brings a signal has a limit of their own. */
export const limited =
  (send: HttpFetch): HttpFetch =>
  (address, init) => {
    if (init?.signal) return send(address, init);
    const aborter = new AbortController();
    const timer = setTimeout(() => aborter.abort(), LONGEST_ANSWER_MS);
    return send(address, { ...init, signal: aborter.signal }).finally(() => clearTimeout(timer));
  };
