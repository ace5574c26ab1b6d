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

/** Replaces the form once the order exists, and opens the next screen. */
export function RedemptionSuccessView({ isVirtualOrder = false, ...order }: Props) {
  const navigation = useNavigation();
  const [placedAt] = useState(() => Date.now());
  const leave = () => {
    if (!isVirtualOrder) return navigation.replace(RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE, { ...order, placedAt });
    // The practice portfolio may not be open below. This page is closed, so that the back button does not return to it.
    navigation.goBack();
    rootNavigation.navigate(RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE, { redirectRoute: 'ORDERS', refreshData: true });
  };
  // The practice holding below may have been sold completely.
  useBackButton(() => {
    if (isVirtualOrder) leave();
    return isVirtualOrder;
  });
  // If a link has opened another screen, this waits until the user is back.
  return <MomentPage onEnd={() => navigation.whenFocused(leave)} title="Redemption order placed" />;
}
