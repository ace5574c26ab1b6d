import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { type FundPageParams, navigateToFundPage } from '@/app/openers';
import { GetInvestmentProductFromIsinCodeDocument } from '@/funds/documents.generated';
import { getProductCategory } from '@/services/fundUtils';
import type { FoundFund } from './FundRows';

/** Opens the page of the fund that is sold today under the ISIN and the plan of the one that was found. */
export function useFundOpener(folioType: FundPageParams['folioType']) {
  const navigation = useNavigation();
  const client = useApolloClient();
  const [isOpening, setOpening] = useState(false);
  const isBusy = useRef(false);

  const show = (fund: FoundFund) => {
    const { productId, fundName, nfo, isinCode, planType } = fund;
    navigateToFundPage(
      navigation,
      productId,
      fundName,
      getProductCategory({ isNfo: nfo }),
      folioType,
      isinCode,
      planType ?? undefined,
    );
  };
  const open = async (fund: FoundFund) => {
    const { isinCode, planType } = fund;
    if (!isinCode || !planType) return show(fund);
    if (isBusy.current) return;
    isBusy.current = true;
    setOpening(true);
    const asked = client.query({
      query: GetInvestmentProductFromIsinCodeDocument,
      variables: { isinCode, planType },
    });
    // Without an answer the fund itself still opens.
    const sold = await asked.then(
      ({ data }) => data?.investmentProductFromIsinCode?.[0],
      () => fund,
    );
    isBusy.current = false;
    setOpening(false);
    if (sold) show(sold);
  };
  return { open, isOpening };
}
