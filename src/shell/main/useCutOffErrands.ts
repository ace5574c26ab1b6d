import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { errands } from '@/app/errands';
import { UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { whileSessionLasts } from '@/services/sessionSpan';
import { retrieveData } from '@/services/storage';

/** Tells whoever comes back to an app that has ended meanwhile what became of what they had left it for. */
export function useCutOffErrands(): void {
  const client = useApolloClient();
  const isTelling = useRef(false);
  /** The server may not have heard yet what the bank has agreed to. */
  const report = async () => {
    if (!(await retrieveData(UNREPORTED_PAYMENTS))) return;
    await (await import('@/invest/payment/unreported')).unreported.report(client);
  };
  const look = async (isStart: boolean) => {
    if (isTelling.current) return;
    isTelling.current = true;
    try {
      // Later on these are the running app's own, which it reports itself.
      if (isStart) await whileSessionLasts(report()).catch(console.debug);
      const cutOff = await whileSessionLasts(errands.cutOff());
      if (cutOff.length > 0) await (await import('./tellErrands')).tellErrands(client, cutOff);
    } finally {
      isTelling.current = false;
    }
  };
  useEffect(() => {
    const timer = setTimeout(() => look(true).catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, []);
  useOnReturn(() => look(false));
}
