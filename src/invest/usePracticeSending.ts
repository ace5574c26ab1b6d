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
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import { findPracticeOrder, type SentOrder } from './practiceOrderFound';

const NOT_PLACED = 'Order could not be placed. Please try again later.';
const UNKNOWN = 'We do not know yet whether your order was placed. Please look into your transactions.';

export type PracticeInput = NonNullable<PlaceVirtualfFolioOrderMutationVariables['input']>;

/**
 * Sends an order with practice money once. Answers whether it stands, unless another press was under way; the user is told why not. Who sells names the
 * rupees that the sale comes to.
 */
export function usePracticeSending() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const last = useRef<SentOrder>(undefined);
  const orders = async () => {
    const { data } = await client.query({ query: GetAllVirtualOrdersDocument, fetchPolicy: 'no-cache' });
    return data?.allVirtualOrders ?? [];
  };
  const { send, isBusy } = useSendOnce({
    name: 'practice order',
    subject: ({ productId }) => `${productId}`,
    content: (input) => input,
    async send(input: PracticeInput, worth: number) {
      const before = await orders().catch(() => undefined);
      last.current = { ...input, worth, before: before?.map(({ orderId }) => orderId) };
      const { data } = await client.mutate({ mutation: PlaceVirtualfFolioOrderDocument, variables: { input } });
      return data?.placeVirtualPortfolioOrder;
    },
    /** By what was asked for then, whatever has been typed since. */
    async look() {
      if (!last.current?.before) throw new Error('The orders before this one are not known');
      return findPracticeOrder(last.current, await orders()) ? { success: true, message: null } : undefined;
    },
  });
  const tell = (text: string) => UIutils.showToast(text, theme[Color.ConrastBG]);
  return {
    isBusy,
    async send(input: PracticeInput, worth = input.amount ?? 0): Promise<'placed' | 'notPlaced' | 'dropped'> {
      const outcome = await send(input, worth);
      if (outcome.is === 'dropped') return 'dropped';
      if (outcome.is === 'unknown') tell(UNKNOWN);
      if (outcome.is === 'refused') tell(outcome.text ?? NOT_PLACED);
      if (outcome.is !== 'done') return 'notPlaced';
      navigation.whileAway(() => tell('Your practice order is placed.'));
      return 'placed';
    },
  };
}
