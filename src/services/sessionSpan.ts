import { SessionEndedEvent } from './sessionEnded';

let currentSession = 0;
/** The last session id that a server no longer knew. The app is about to sign out of it. */
let unknownSid: string | undefined;
SessionEndedEvent.onChanged((sid) => {
  unknownSid = sid;
});

const steps: (() => void)[] = [];

/**
 * Registers a step that clears what a module keeps of the user in memory. It runs when a sign-out begins, again each time
 * the sign-out has emptied the store, since screens are still mounted and may write, and whenever the app restarts with
 * another session, also after a visitor has signed in. What a visitor must keep when they sign in has a step in
 * `signOut` instead, and so have files.
 */
export function whenSessionEnds(step: () => void): void {
  steps.push(step);
}

/** Runs all these steps. If one fails, the others still run. */
export function clearMemory(): void {
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      console.warn('Clearing the memory', error);
    }
  }
}

/**
 * Ends everything that belongs to the current session. Called when the user signs out, and when the app restarts with
 * another session.
 */
export function endSession(): void {
  currentSession += 1;
  clearMemory();
}

/** Returns a function that tells later whether the current session still lasts. */
export function thisSession(): (sid?: string | null) => boolean {
  const session = currentSession;
  return (sid) => session === currentSession && (!sid || sid !== unknownSid);
}

/**
 * Settles like `work` while the current session lasts, and never after its end. The caller's next steps then do not
 * run, so nothing of the old session is shown, saved or sent in the next user's session.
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

/** A delay, for example before a retry. It never ends if the session has ended meanwhile. */
export const pause = (milliseconds: number): Promise<void> =>
  whileSessionLasts(new Promise((resolve) => setTimeout(resolve, milliseconds)));
