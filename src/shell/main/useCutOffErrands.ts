import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { errands } from '@/app/errands';
import { whileSessionLasts } from '@/services/sessionSpan';

/** Tells whoever comes back to an app that has ended meanwhile what became of what they had left it for. */
export function useCutOffErrands(): void {
  const client = useApolloClient();
  const isTelling = useRef(false);
  const look = async () => {
    if (isTelling.current) return;
    isTelling.current = true;
    try {
      const cutOff = await whileSessionLasts(errands.cutOff());
      if (cutOff.length > 0) await (await import('./tellErrands')).tellErrands(client, cutOff);
    } finally {
      isTelling.current = false;
    }
  };
  useEffect(() => {
    const timer = setTimeout(() => look().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, []);
  useOnReturn(look);
}
