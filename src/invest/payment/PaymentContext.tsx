import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { PaymentDetails } from './types';

export const PaymentContext = createContext<{ paymentDetails?: PaymentDetails }>({});

export function DetailsProvider({ paymentDetails, children }: { paymentDetails: PaymentDetails; children: ReactNode }) {
  const value = useMemo(() => ({ paymentDetails }), [paymentDetails]);
  return <PaymentContext value={value}>{children}</PaymentContext>;
}

/** Empty outside the payment page. */
export const usePaymentDetails = (): Partial<PaymentDetails> => useContext(PaymentContext).paymentDetails ?? {};
