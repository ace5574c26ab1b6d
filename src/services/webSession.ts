import { cookies } from '@/platform/cookies';
import { isOwnHost } from './ownHost';

let openPages = 0;
let last: Promise<unknown> = Promise.resolve();

/** Runs the steps one after the other: a page that closes must not delete the cookie of the page that replaces it. */
function enqueue(step: () => Promise<void> | undefined): Promise<void> {
  const done = last.then(step).catch(console.debug);
  last = done;
  return done.then(() => undefined);
}

/** The session cookie of web pages. Only the maker's own sites get it, and it is deleted when the last page closes. */
export const webSession = {
  /** Call it before a page loads, and `close` once for each `open`. */
  open(address: string, sid: string | null): Promise<void> {
    openPages += 1;
    return enqueue(() => (sid && isOwnHost(address) ? cookies.set(address, 'sid', sid) : undefined));
  },
  close(): Promise<void> {
    openPages -= 1;
    return webSession.clean();
  },
  /** Deletes all cookies of web pages, unless a page is open: then they are deleted when it closes. */
  clean: (): Promise<void> => enqueue(() => (openPages === 0 ? cookies.clear() : undefined)),
};
