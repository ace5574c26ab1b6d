import { useEffect, useRef, useState } from 'react';
import { useGetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import { useStay } from '@/app/navigation/onView';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundInvestScreenUtils } from './FundInvestScreenUtils';
import type { PurchaseGatesOptions } from './purchaseRoad';
import { usePurchaseGates } from './usePurchaseGates';

const UNCHECKED = 'We could not check your account, so you cannot invest right now. Please try again.';

/** Leads past the gates once the server has said who the user is: a press before that waits for the answer. */
export function useInvestNow(purchase: Omit<PurchaseGatesOptions, 'user'>) {
  const theme = useTheme();
  const { data, error, loading, refetch } = useGetUserDetailsAndPendingActionsQuery({
    fetchPolicy: 'cache-and-network',
  });
  const [isWaiting, setWaiting] = useState(false);
  const stay = useStay();
  /** Of the last press. */
  const hasStayed = useRef((): boolean => false);
  const gates = usePurchaseGates({ ...purchase, user: data ?? {} });

  useEffect(() => {
    if (!isWaiting || (loading && !data)) return;
    setWaiting(false);
    if (!hasStayed.current()) return;
    if (data) gates.run();
    else FundInvestScreenUtils.showErrorBanner(UNCHECKED, theme[Color.ConrastBG]);
  }, [isWaiting, loading, data]);

  return {
    phoneSheet: gates.phoneSheet,
    isWaiting,
    invest() {
      hasStayed.current = stay();
      if (error && !data) refetch().catch(console.debug);
      setWaiting(true);
    },
  };
}
