import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { FUND_PAGE_DEEPLINK, TAX_RETURN_DEEPLINK } from '@/names/storageKeys';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { storeMultiData } from '@/services/storage';

/** Whoever turns back before signing in is no longer heading for what made them come. */
export function useLeaveSignIn(isBusy: boolean): () => void {
  const navigation = useNavigation();
  const leave = () => {
    storeMultiData([
      [FUND_PAGE_DEEPLINK, ''],
      [TAX_RETURN_DEEPLINK, ''],
    ]).catch(console.warn);
    FunnelMetrics.setLoggedOutFlowEmail('');
    if (navigation.below() === RouteNames.ONBOARDING_CAROUSEL_ROUTE) navigation.pop();
    else navigation.navigate(RouteNames.MAIN_ROUTE);
  };
  useBackButton(() => {
    if (!isBusy) leave();
    return true;
  });
  return leave;
}
