import type { HttpFetch } from './types';

const LONGEST_ANSWER_MS = 45_000;

/** Aborts a request that gets no response in time. A caller that passes a signal sets its own limit. */
export const limited =
  (send: HttpFetch): HttpFetch =>
  (address, init) => {
    if (init?.signal) return send(address, init);
    const aborter = new AbortController();
    const timer = setTimeout(() => aborter.abort(), LONGEST_ANSWER_MS);
    return send(address, { ...init, signal: aborter.signal }).finally(() => clearTimeout(timer));
  };
