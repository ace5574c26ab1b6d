import { useState } from 'react';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { MomentPage } from '../MomentPage';
import type { RedemptionFeedbackParams } from './RedemptionSuccess';

interface Props extends Omit<RedemptionFeedbackParams, 'placedAt'> {
  isVirtualOrder?: boolean;
}

/** Stands in place of the form once the order exists, and leads on from there. */
export function RedemptionSuccessView({ isVirtualOrder = false, ...order }: Props) {
  const navigation = useNavigation();
  const [placedAt] = useState(() => Date.now());
  const leave = () => {
    if (!isVirtualOrder) return navigation.replace(RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE, { ...order, placedAt });
    // It may not be open below; whoever goes back from there must not meet this page again.
    navigation.goBack();
    rootNavigation.navigate(RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE, { redirectRoute: 'ORDERS', refreshData: true });
  };
  // Below lies a practice holding that may be sold by now.
  useBackButton(() => {
    if (isVirtualOrder) leave();
    return isVirtualOrder;
  });
  // A link may have led elsewhere: then it goes on from there once the user is back.
  return <MomentPage onEnd={() => navigation.whenFocused(leave)} title="Redemption order placed" />;
}
