import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { policyIfFresh } from '@/api/answerTimes';
import { GetInvestmentProductFromIsinCodeDocument } from '@/api/documents/products.generated';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { readFundAhead } from '@/funds/page/useFundDetail';
import { useWhoIsHere } from '@/funds/useSignInPrompt';
import { getProductCategory } from '@/services/fundUtils';
import type { FoundFund } from './FundRows';

/** Opens the page of the fund that is sold today under the ISIN and the plan of the one that was found. */
export function useFundOpener() {
  const navigation = useNavigation();
  const client = useApolloClient();
  const user = useWhoIsHere();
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
    const asked = client.query({ query, variables, fetchPolicy: policyIfFresh(query, variables) });
    // Nearly always it is this very fund.
    const page = { fundId: String(fund.productId), fundIsInCode: isinCode, planType };
    if (user !== 'unknown') readFundAhead(client, page, user).catch(console.debug);
    // Without an answer the fund itself still opens.
    const sold = await asked.then(
      ({ data }) => data?.investmentProductFromIsinCode?.[0],
      () => fund,
    );
    isBusy.current = false;
    setOpening(false);
    if (sold && hasStayed()) show(sold);
  };
  return { open, isOpening };
}
