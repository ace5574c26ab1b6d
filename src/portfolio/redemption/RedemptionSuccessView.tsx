import { useRef } from 'react';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { VirtualFolioCacheHelpers } from '@/invest/VirtualFolioCacheHelpers';
import { RouteNames } from '@/names/routes';
import { MomentPage } from '../MomentPage';
import type { RedemptionFeedbackParams } from './RedemptionSuccess';

interface Props extends RedemptionFeedbackParams {
  isVirtualOrder?: boolean;
}

/** Stands in place of the form once the order exists, and leads on from there. */
export function RedemptionSuccessView({ isVirtualOrder = false, ...order }: Props) {
  const navigation = useNavigation();
  const hasLeft = useRef(false);
  const leave = () => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    if (!isVirtualOrder) return navigation.replace(RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE, order);
    VirtualFolioCacheHelpers.SipCache.clearCacheTimeStamp();
    navigation.navigate(RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE, { redirectRoute: 'ORDERS', refreshData: true });
  };
  // Below lies a practice holding that may be sold by now.
  useBackButton(() => {
    if (isVirtualOrder) leave();
    return isVirtualOrder;
  });
  return <MomentPage onEnd={leave} title="Redemption order placed" />;
}
