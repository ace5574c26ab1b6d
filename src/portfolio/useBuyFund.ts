import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { GetFundDetailForTheUserDocument } from '@/api/documents/products.generated';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { useCart } from '@/invest/CartContext';
import { investClickHandlerFund } from '@/invest/openInvestScreen';
import { InvestmentType } from '@/names/schemaEnums';

/**
 * Opens another investment in a fund that the user holds. By default this is a SIP+ if the fund offers it, otherwise a
 * SIP.
 */
export function useBuyFund(fundId: string) {
  const navigation = useNavigation();
  const client = useApolloClient();
  const cart = useCart();
  const stayCheck = useStayCheck();
  const errorToast = useErrorToast();
  const [isLoading, setLoading] = useState(false);

  const buy = async (amount: number, requestedType?: InvestmentType) => {
    setLoading(true);
    const hasStayed = stayCheck();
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
    if (!hasStayed()) return;
    if (!detail?.investmentProducts) {
      return errorToast.show({ text: 'Could not load the fund. Please try again.', duration: 5000 });
    }
    errorToast.dismiss();
    const { monthlyPrimeSipEnabled } = detail.investmentProducts;
    const type = requestedType ?? (monthlyPrimeSipEnabled ? InvestmentType.PRIME_SIP_MF : InvestmentType.SIP_MF);
    investClickHandlerFund(cart, detail, type, amount, navigation);
  };
  return { isLoading, buy };
}
