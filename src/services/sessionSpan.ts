import { SessionEndedEvent } from './sessionEnded';

let count = 0;
/** The last session that a server no longer knew. The app is about to sign out of it. */
let unknownSid: string | undefined;
SessionEndedEvent.onChanged((sid) => {
  unknownSid = sid;
});

const endings: (() => void)[] = [];

/** For what stands in memory while a session lasts. */
export function whenSessionEnds(step: () => void): void {
  endings.push(step);
}

/** What one session began ends with it. Runs when the user signs out, and again when the app starts anew. */
export function endSession(): void {
  count += 1;
  for (const step of endings) step();
}

/** Tells whether the session in which this was asked for still lasts. */
export function thisSession(): (sid?: string | null) => boolean {
  const own = count;
  return (sid) => own === count && (!sid || sid !== unknownSid);
}

/**
 * Settles as `work` does while this session lasts, and never afterwards. Whoever waits is then neither told that it
 * is done nor that it failed, so nothing is said, saved or sent in front of the next user.
 */
export function whileSessionLasts<T>(work: Promise<T>, sid?: string | null): Promise<T> {
  const lasts = thisSession();
  return new Promise((resolve, reject) => {
    work.then(
      (answer) => lasts(sid) && resolve(answer),
      (error) => lasts(sid) && reject(error),
    );
  });
}

/** For whoever asks again after a while. */
export const pause = (milliseconds: number): Promise<void> =>
  whileSessionLasts(new Promise((resolve) => setTimeout(resolve, milliseconds)));
