import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import {
  GetAllVirtualOrdersDocument,
  PlaceVirtualfFolioOrderDocument,
  type PlaceVirtualfFolioOrderMutationVariables,
} from '@/api/documents/virtual.generated';
import { useSendOnce } from '@/app/useSendOnce';
import { Color } from '@/names/colors';
import { VirtualOrderType } from '@/names/schemaEnums';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';

const NOT_PLACED = 'Order could not be placed. Please try again later.';
const UNKNOWN = 'We do not know yet whether your order was placed. Please look into your transactions.';

export type PracticeInput = NonNullable<PlaceVirtualfFolioOrderMutationVariables['input']>;

/** Sends an order with practice money once. Answers whether it stands; the user is told why not. */
export function usePracticeSending() {
  const client = useApolloClient();
  const theme = useTheme();
  const known = useRef<Set<string>>(undefined);
  const orders = async () => {
    const { data } = await client.query({ query: GetAllVirtualOrdersDocument, fetchPolicy: 'no-cache' });
    return data?.allVirtualOrders ?? [];
  };
  const { send, isBusy } = useSendOnce({
    async send(input: PracticeInput) {
      known.current = await orders().then(
        (before) => new Set(before.map(({ orderId }) => String(orderId))),
        () => undefined,
      );
      const { data } = await client.mutate({ mutation: PlaceVirtualfFolioOrderDocument, variables: { input } });
      return data?.placeVirtualPortfolioOrder;
    },
    /** After a lost answer, a new order of the same kind in the same fund is this one. */
    async look({ productId, orderType, amount }: PracticeInput) {
      const before = known.current;
      if (!before) throw new Error('The orders before this one are not known');
      const isThis = (order: Awaited<ReturnType<typeof orders>>[number]) =>
        !before.has(String(order.orderId)) &&
        Number(order.productId) === productId &&
        order.orderType === orderType &&
        // A sale is carried out at the value of the moment.
        (orderType === VirtualOrderType.REDEMPTION_ORDER || Number(order.amount) === amount);
      return (await orders()).some(isThis) ? { success: true, message: null } : undefined;
    },
  });
  const tell = (text: string) => UIutils.showToast(text, theme[Color.ConrastBG]);
  return {
    isBusy,
    async send(input: PracticeInput): Promise<boolean> {
      const outcome = await send(input);
      if (outcome?.is === 'unknown') tell(UNKNOWN);
      if (outcome?.is === 'refused') tell(outcome.text ?? NOT_PLACED);
      return outcome?.is === 'done';
    },
  };
}
