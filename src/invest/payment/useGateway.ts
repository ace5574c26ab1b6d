import { useState } from 'react';
import { gateway } from '@/platform/gateway';
import { CheckoutError } from '@/platform/gateway/CheckoutError';
import type { Gateway } from '@/platform/gateway/types';
import { isAndroid, isNonProd } from '@/services/platformChecks';

/** The payment service. In builds for testers, they first choose whether and how the payment fails. */
export function useGateway() {
  const [choose, setChoose] = useState<(code?: string) => void>();
  const end = (code?: string) => {
    choose?.(code);
    setChoose(undefined);
  };
  return {
    /** Gives nothing if a tester has closed the list: then the order stays unpaid. */
    async chooseGateway(): Promise<Pick<Gateway, 'open'> | undefined> {
      if (!isNonProd() || !isAndroid()) return gateway;
      const code = await new Promise<string | undefined>((resolve) => setChoose(() => resolve));
      if (code === 'NORMAL_FLOW') return gateway;
      return code
        ? { open: () => Promise.reject(new CheckoutError(JSON.stringify({ error: { reason: code } }))) }
        : undefined;
    },
    simulation: { isVisible: choose !== undefined, onDismiss: () => end(), onErrorCodePressed: end },
  };
}
