import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { navigateToFundPage } from '@/app/openers';
import { GetFundDetailForTheUserDocument } from '@/funds/documents.generated';
import { useCart } from '@/invest/CartContext';
import { investClickHandlerFund } from '@/invest/clickHandlers';
import { RouteNames } from '@/names/routes';
import { InvestmentType } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import { AbTestingUtils } from '@/services/abTesting';
import type { Holding } from '../fundTags';
import { investMoreStep, productIdOf, sipsDestination } from './holdingSteps';

/** Whether SIPs of regular plans may move to the direct plan. */
function useSwitchOffered(): boolean {
  const [isOffered, setOffered] = useState(false);
  useEffect(() => {
    AbTestingUtils.getAbValueForKey(AbTestingUtils.constants.VONTRA_REGULAR_SIP_SWITCH)
      .then((value) => setOffered(Boolean(value)))
      .catch(console.warn);
  }, []);
  return isOffered;
}

/** Leads on from a holding: to its SIPs while they can or do change plans, else to more of the fund. */
export function useInvestMore(holding: Holding) {
  const navigation = useNavigation();
  const client = useApolloClient();
  const cart = useCart();
  const isSwitchOffered = useSwitchOffered();
  const [isLoading, setLoading] = useState(false);
  const fundId = productIdOf(holding);

  const invest = async () => {
    setLoading(true);
    const query = {
      query: GetFundDetailForTheUserDocument,
      variables: { fundId },
      fetchPolicy: 'network-only',
    } as const;
    const detail = await client.query(query).then(
      ({ data }) => data,
      (error) => void console.debug(error),
    );
    setLoading(false);
    if (!detail?.investmentProducts) {
      return toast.show({ text: 'Could not load the fund. Please try again.', duration: 5000 });
    }
    const { monthlyPrimeSipEnabled } = detail.investmentProducts;
    const type = monthlyPrimeSipEnabled ? InvestmentType.PRIME_SIP_MF : InvestmentType.SIP_MF;
    investClickHandlerFund(cart, detail, type, holding.investedAmount ?? 0, navigation);
  };

  const investMore = (openFundPage = false) => {
    if (isLoading) return;
    const step = investMoreStep(holding, { isSwitchOffered, openFundPage });
    if (step === 'unavailable') {
      toast.show({ text: 'This fund is currently not available with us for investments', duration: 5000 });
    } else if (step === 'switchStatus') {
      const { switchInProgressSips } = holding;
      navigation.navigate(...sipsDestination(holding, switchInProgressSips, RouteNames.SIP_SWITCH_STATUS_ROUTE));
    } else if (step === 'switch') {
      navigation.navigate(...sipsDestination(holding, holding.sipsInfo, RouteNames.SIP_SWITCH_ROUTE));
    } else if (step === 'fundPage') {
      navigateToFundPage(navigation, fundId, holding.product?.name ?? '');
    } else {
      void invest();
    }
  };
  return { step: investMoreStep(holding, { isSwitchOffered }), investMore, isLoading };
}
