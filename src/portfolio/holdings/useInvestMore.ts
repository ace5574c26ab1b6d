import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useAbFlag } from '@/app/reading/useAbFlag';
import { NOT_SOLD } from '@/invest/cart';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { AbTestingUtils } from '@/services/abTesting';
import { kindOfFund } from '@/services/fundUtils';
import type { Holding } from '../fundTags';
import { useBuyFund } from '../useBuyFund';
import { investMoreStep, productIdOf, sipsDestination } from './holdingSteps';

/**
 * Opens the next step for investing more in a holding: the switch of its SIPs to the direct plan if one is possible or
 * running, otherwise a purchase of the fund.
 */
export function useInvestMore(holding: Holding) {
  const navigation = useNavigation();
  const isSwitchOffered = useAbFlag(AbTestingUtils.constants.VONTRA_REGULAR_SIP_SWITCH);
  const fundId = productIdOf(holding);
  const { isLoading, buy } = useBuyFund(fundId);

  const investMore = (openFundPage = false) => {
    if (isLoading) return;
    const step = investMoreStep(holding, { isSwitchOffered, openFundPage });
    if (step === 'unavailable') {
      toast.show({ text: NOT_SOLD, duration: 5000 });
    } else if (step === 'switchStatus') {
      const { switchInProgressSips } = holding;
      navigation.push(...sipsDestination(holding, switchInProgressSips, RouteNames.SIP_SWITCH_STATUS_ROUTE));
    } else if (step === 'switch') {
      navigation.push(...sipsDestination(holding, holding.sipsInfo, RouteNames.SIP_SWITCH_ROUTE));
    } else if (step === 'fundPage') {
      const { product, purchaseMode } = holding;
      navigateToFundPage(navigation, fundId, {
        name: product?.name,
        logo: product?.imageUrl,
        kind: kindOfFund({ ...product, purchaseMode }),
        labels: product?.socialApprovalLabels,
      });
    } else {
      void buy(holding.investedAmount ?? 0);
    }
  };
  return { step: investMoreStep(holding, { isSwitchOffered }), investMore, isLoading };
}
