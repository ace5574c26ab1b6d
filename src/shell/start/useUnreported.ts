import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';

/** Whoever has paid, or set up a mandate, just before the app ended finds it done. */
export function useUnreported() {
  const client = useApolloClient();
  useEffect(() => {
    const report = async () => {
      if (!(await retrieveData(UNREPORTED_PAYMENTS))) return;
      const { unreported } = await import('@/invest/payment/unreported');
      await unreported.report(client);
    };
    report().catch(console.debug);
  }, [client]);
}
