import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { restoreInFlight } from '@/app/inFlight/endedSession';
import { inFlight } from '@/app/inFlight/inFlight';
import { UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { network } from '@/platform/network';
import { whileSessionLasts } from '@/services/sessionSpan';
import { retrieveData } from '@/services/storage';

/** Most starts have nothing to tell. */
const loadTelling = () => import('./tellInterrupted');

/** Tells what became of what the user had left the app for, where it has ended meanwhile or could not hear of it. */
export function useInterruptedTasks(): void {
  const client = useApolloClient();
  const isTelling = useRef(false);
  const reporting = useRef<Promise<void>>(undefined);
  const report = async () => {
    await restoreInFlight();
    if (!(await retrieveData(UNREPORTED_PAYMENTS))) return;
    await (await loadTelling()).reportPayments(client);
  };
  const look = async () => {
    reporting.current ??= report()
      .catch(console.debug)
      .finally(() => {
        reporting.current = undefined;
      });
    await whileSessionLasts(reporting.current);
    if (isTelling.current) return;
    isTelling.current = true;
    try {
      const cutOff = await whileSessionLasts(inFlight.interrupted());
      if (cutOff.length > 0) await (await loadTelling()).tellInterrupted(client, cutOff);
    } finally {
      isTelling.current = false;
    }
  };
  useEffect(() => {
    const lookNow = () => void look().catch(console.debug);
    const timer = setTimeout(lookNow, 0);
    // Whatever screen they are on.
    const stopListening = network.onChange((state) => state === 'online' && lookNow());
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, []);
  useOnReturn(look);
}
