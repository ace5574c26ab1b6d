import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { restoreInFlight } from '@/app/inFlight/endedSession';
import { inFlight } from '@/app/inFlight/inFlight';
import { UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { network } from '@/platform/network';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { knownData, retrieveData } from '@/services/storage';

const CHECK_EVERY_MS = 5000;
const MINUTE_MS = 60_000;

/**
 * The time between two questions about a task of this age, if that is longer than `CHECK_EVERY_MS`. A payment that the
 * user has given up stays open for a day, so after half an hour the app asks only when the user returns.
 */
function restAfter(age: number): number {
  if (age < 5 * MINUTE_MS) return 0;
  return age < 30 * MINUTE_MS ? MINUTE_MS / 2 : Number.POSITIVE_INFINITY;
}

/** Loaded on demand: at most starts there is nothing to tell. */
const loadTellInterrupted = () => import('./tellInterrupted');

/**
 * Reports payments that the server does not know yet, then tells the user the outcome of tasks that were interrupted:
 * the app was ended, or it could not find out the outcome.
 */
export function useInterruptedTasks(): void {
  const client = useApolloClient();
  const isTelling = useRef(false);
  const reporting = useRef<Promise<void>>(undefined);
  const report = async () => {
    await restoreInFlight();
    if (!(await retrieveData(UNREPORTED_PAYMENTS))) return;
    await (await loadTellInterrupted()).reportPayments(client);
  };
  const check = async () => {
    reporting.current ??= report()
      .catch(console.debug)
      .finally(() => {
        reporting.current = undefined;
      });
    await whileSessionLasts(reporting.current);
    if (isTelling.current) return;
    isTelling.current = true;
    try {
      // Whoever is paying would take the outcome of an earlier try for that of this payment.
      while (await inFlight.isPaying()) await pause(CHECK_EVERY_MS);
      const interrupted = await whileSessionLasts(inFlight.interrupted());
      if (interrupted.length > 0) await (await loadTellInterrupted()).tellInterrupted(client, interrupted);
    } finally {
      isTelling.current = false;
    }
  };
  useEffect(() => {
    const checkNow = () => void check().catch(console.debug);
    const start = setTimeout(checkNow, 0);
    // These work on every screen, `useOnReturn` below only on this one.
    const stopListening = network.onChange((state) => state === 'online' && checkNow());
    // The phone may report a connection while nothing comes through, and doesn't tell when it works again.
    let checkedAt = 0;
    let unreportedSince: number | undefined;
    const timer = setInterval(async () => {
      const interrupted = await inFlight.interrupted().catch(() => []);
      const begun = interrupted.map(({ at }) => at);
      // A mandate that the bank has approved is not in flight any more, but may still have to be reported.
      unreportedSince = knownData(UNREPORTED_PAYMENTS) ? (unreportedSince ?? Date.now()) : undefined;
      if (unreportedSince) begun.push(unreportedSince);
      const age = Date.now() - Math.max(...begun);
      if (network.current() === 'offline' || Date.now() - checkedAt < restAfter(age)) return;
      checkedAt = Date.now();
      checkNow();
    }, CHECK_EVERY_MS);
    return () => {
      clearTimeout(start);
      clearInterval(timer);
      stopListening();
    };
  }, []);
  useOnReturn(check);
}
