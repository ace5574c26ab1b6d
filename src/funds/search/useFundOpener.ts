import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { policyIfFresh } from '@/api/answerTimes';
import { GetInvestmentProductFromIsinCodeDocument } from '@/api/documents/products.generated';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { prefetchFund } from '@/funds/page/useFundDetail';
import { useSignInState } from '@/funds/useSignInPrompt';
import { getProductCategory } from '@/services/fundUtils';
import type { FoundFund } from './FundRows';

/** Opens a found fund. The server is asked first which fund is now sold under the same ISIN and plan. */
export function useFundOpener() {
  const navigation = useNavigation();
  const client = useApolloClient();
  const user = useSignInState();
  const stayCheck = useStayCheck();
  const [isOpening, setOpening] = useState(false);
  const isBusy = useRef(false);

  const show = (fund: FoundFund) => {
    const { productId, nfo, isinCode, planType } = fund;
    navigateToFundPage(
      navigation,
      productId,
      fundPreview(fund),
      getProductCategory({ isNfo: nfo }),
      isinCode,
      planType ?? undefined,
    );
  };
  const open = async (fund: FoundFund) => {
    const { isinCode, planType } = fund;
    if (!isinCode || !planType) return show(fund);
    if (isBusy.current) return;
    isBusy.current = true;
    const hasStayed = stayCheck();
    setOpening(true);
    const query = GetInvestmentProductFromIsinCodeDocument;
    const variables = { isinCode, planType };
    const request = client.query({ query, variables, fetchPolicy: policyIfFresh(query, variables) });
    // It is nearly always the same fund, so its page is loaded ahead.
    const page = { fundId: String(fund.productId), fundIsInCode: isinCode, planType };
    if (user !== 'unknown') prefetchFund(client, page, user).catch(console.debug);
    // If the request fails, the found fund is opened.
    const currentFund = await request.then(
      ({ data }) => data?.investmentProductFromIsinCode?.[0],
      () => fund,
    );
    isBusy.current = false;
    setOpening(false);
    if (currentFund && hasStayed()) show(currentFund);
  };
  return { open, isOpening };
}
