import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import {
  GetAllVirtualOrdersDocument,
  PlaceVirtualfFolioOrderDocument,
  type PlaceVirtualfFolioOrderMutationVariables,
} from '@/api/documents/virtual.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSendOnce } from '@/app/useSendOnce';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { VirtualOrderType } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { isSIP } from '@/services/fundUtils';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import { VirtualFolioCacheHelpers } from '@/virtual/VirtualFolioCacheHelpers';
import { type Purchase, pressDetails } from './purchase';

const NOT_PLACED = 'Order could not be placed. Please try again later.';
const UNKNOWN = 'We do not know yet whether your order was placed. Please look into your transactions.';

type Input = PlaceVirtualfFolioOrderMutationVariables['input'];

/** Sends the order once; after a lost answer a new one in the list of the same fund and amount is this one. */
function useOrdering() {
  const client = useApolloClient();
  const known = useRef<Set<string>>(undefined);
  const orders = async () => {
    const { data } = await client.query({ query: GetAllVirtualOrdersDocument, fetchPolicy: 'no-cache' });
    return data?.allVirtualOrders ?? [];
  };
  return useSendOnce({
    async send(input: Input) {
      known.current = await orders().then(
        (before) => new Set(before.map(({ orderId }) => String(orderId))),
        () => undefined,
      );
      const { data } = await client.mutate({ mutation: PlaceVirtualfFolioOrderDocument, variables: { input } });
      return data?.placeVirtualPortfolioOrder;
    },
    async look(input: Input) {
      const before = known.current;
      if (!before) throw new Error('The orders before this one are not known');
      const isThis = (order: Awaited<ReturnType<typeof orders>>[number]) =>
        !before.has(String(order.orderId)) &&
        Number(order.productId) === input?.productId &&
        Number(order.amount) === input?.amount;
      return (await orders()).some(isThis) ? { success: true, message: null } : undefined;
    },
  });
}

/** Buys with practice money: no terms, no steps, no payment. */
export function usePracticeOrder(purchase: Purchase) {
  const navigation = useNavigation();
  const theme = useTheme();
  const { send, isBusy } = useOrdering();

  const place = async () => {
    const label = isSIP(purchase.choice.type) ? 'Create Virtual SIP' : 'Create Virtual Order';
    recordEvent({
      eventName: EVENT_BUTTON_CLICKED,
      extraInfo: { label, ...pressDetails(purchase), isVirtualInvestment: 1 },
    });
    const input = {
      productId: purchase.terms.productId,
      orderType: isSIP(purchase.choice.type) ? VirtualOrderType.SIP_ORDER : VirtualOrderType.LUMPSUM_ORDER,
      amount: purchase.amount(),
      sipDate: purchase.sipDate(),
    };
    const outcome = await send(input);
    if (!outcome) return;
    if (outcome.is === 'unknown') return UIutils.showToast(UNKNOWN, theme[Color.ConrastBG]);
    if (outcome.is === 'refused') return UIutils.showToast(outcome.text ?? NOT_PLACED, theme[Color.ConrastBG]);
    VirtualFolioCacheHelpers.SipCache.clearCacheTimeStamp();
    navigation.navigate(RouteNames.ORDER_PLACED_ROUTE, { isVirtualInvestment: 1 });
  };
  return { place, isPlacing: isBusy };
}
