import { useGetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import type { PurchaseGatesOptions } from './purchaseFlow';
import { usePressAfterLoading } from './usePressAfterLoading';
import { usePurchaseGates } from './usePurchaseGates';

const UNCHECKED = 'We could not check your account, so you cannot invest right now. Please try again.';

/** Starts the purchase flow once the user's data are loaded. An earlier press waits for them. */
export function useInvestNow(purchase: Omit<PurchaseGatesOptions, 'user'>) {
  const { data, error, loading, refetch } = useGetUserDetailsAndPendingActionsQuery({
    fetchPolicy: 'cache-and-network',
  });
  const gates = usePurchaseGates({ ...purchase, user: data ?? {} });

  const { isWaiting, press } = usePressAfterLoading(loading && !data, purchase.getCart, () => {
    if (data) gates.run();
    else gates.banner({ text: UNCHECKED });
  });

  return {
    phoneSheet: gates.phoneSheet,
    isWaiting,
    invest() {
      if (error && !data) refetch().catch(console.debug);
      press();
    },
  };
}
