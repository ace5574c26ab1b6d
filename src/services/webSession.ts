import { cookies } from '@/platform/cookies';
import { isOwnHost } from './ownHost';

let openPages = 0;
let last: Promise<unknown> = Promise.resolve();

/** One step after the other: a page that closes must not take the session from the one that opens in its place. */
function enqueue(step: () => Promise<void> | undefined): Promise<void> {
  const done = last.then(step).catch(console.debug);
  last = done;
  return done.then(() => undefined);
}

/** The session that web pages know the user by. Only the maker's own sites get it, and it goes with the last page. */
export const webSession = {
  /** Before a page loads. Tell `close` once for each `open`. */
  open(address: string, sid: string | null): Promise<void> {
    openPages += 1;
    return enqueue(() => (sid && isOwnHost(address) ? cookies.set(address, 'sid', sid) : undefined));
  },
  close(): Promise<void> {
    openPages -= 1;
    return webSession.clean();
  },
  /** Takes all cookies of web pages off the device, but never from a page that is open: they go with it. */
  clean: (): Promise<void> => enqueue(() => (openPages === 0 ? cookies.clear() : undefined)),
};
