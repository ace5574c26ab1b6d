import { useApolloClient } from '@apollo/client/react';
import { policyIfFresh } from '@/api/answerTimes';
import { GetInvestmentProductFromIsinCodeDocument } from '@/api/documents/products.generated';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import type { Navigation } from '@/app/navigation/types';
import { useNavigation } from '@/app/navigation/useNavigation';
import { getProductCategory } from '@/services/fundUtils';
import type { FoundFund } from './FundRows';

const show = (navigation: Pick<Navigation, 'push'>, fund: FoundFund) =>
  navigateToFundPage(
    navigation,
    fund.productId,
    fundPreview(fund),
    getProductCategory({ isNfo: fund.nfo }),
    fund.isinCode,
    fund.planType,
  );

/**
 * Opens a found fund at once. If the server says that another fund is now sold under the same ISIN and plan, that one
 * takes its place.
 */
export function useFundOpener() {
  const navigation = useNavigation();
  const client = useApolloClient();
  return async (fund: FoundFund) => {
    show(navigation, fund);
    const { isinCode, planType, productId } = fund;
    if (!isinCode || !planType) return;
    const page = rootNavigation.current()?.key;
    const query = GetInvestmentProductFromIsinCodeDocument;
    const variables = { isinCode, planType };
    const fetchPolicy = policyIfFresh(query, variables);
    const answer = await client.query({ query, variables, fetchPolicy }).catch(console.debug);
    const current = answer?.data?.investmentProductFromIsinCode?.[0];
    if (!current || current.productId === productId || rootNavigation.current()?.key !== page) return;
    show({ push: rootNavigation.replaceTop }, current);
  };
}
