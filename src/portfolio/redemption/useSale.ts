import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { useSendOnce } from '@/app/useSendOnce';
import { findRedemption, type Sold } from './redemptionFound';

/**
 * Sends one sale. After a lost answer the folio tells whether it stands: by what was asked for then, whatever has been
 * typed since. `last` is that sale.
 */
export function useSale<Sale extends Sold>(
  place: (otpToken?: string) => Promise<object | null | undefined>,
  describe: () => Sale,
) {
  const client = useApolloClient();
  const last = useRef<Sale>(undefined);
  const order = useSendOnce<object, [otpToken?: string]>({
    send(otpToken) {
      last.current = describe();
      return place(otpToken);
    },
    look: async () => (last.current && (await findRedemption(client, last.current)) ? {} : undefined),
  });
  return { ...order, last };
}
