import { useApolloClient } from '@apollo/client/react';
import { CancelScheduledOrderDocument, GetOrderTrackingDetailsDocument } from '@/api/documents/transactions.generated';
import { writeAccepted } from '@/api/writeAccepted';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { GetOrderHistoryDocument, type GetOrderHistoryQuery } from '@/invest/documents.generated';
import { renewOrderCount } from '@/invest/renewOrders';
import { Color } from '@/names/colors';
import { OrderStatus } from '@/names/enums';
import { toast } from '@/platform/toast';
import { pause } from '@/services/sessionSpan';
import { useTheme } from '@/ui/theme/ThemeContext';

type ListedOrder = GetOrderHistoryQuery['orderHistory'][number]['orderItems'][number];

const TAKEN_BACK = { simplifiedOrderItemStatus: OrderStatus.CANCELLED, simplifiedOrderItemState: 'WARNING' };

const CANCELLED = 'Your order is cancelled';
const FAILED = 'Order could not be cancelled. Please try after sometime';
const UNKNOWN = 'We could not find out whether the order is cancelled. Please check again in a while';

/** Cancels a scheduled order. After a lost response, the order itself shows whether it is cancelled. */
export function useOrderCancellation(externalId: string, orderName: string | null | undefined) {
  const theme = useTheme();
  const client = useApolloClient();
  const navigation = useNavigation();
  const { stage, send } = useSendOnce(() => ({
    name: 'order cancellation',
    isIdempotent: true,
    acceptsExisting: true,
    subject: externalId,
    async send() {
      const variables = { invOrderId: externalId };
      const { data } = await client.mutate({ mutation: CancelScheduledOrderDocument, variables });
      return data?.cancelScheduledOrder;
    },
    async findResult() {
      const query = { query: GetOrderTrackingDetailsDocument, variables: { externalId } };
      const { data } = await client.query({ ...query, fetchPolicy: 'network-only' });
      return data?.orderTrackingDetails?.simplifiedOrderItemStatus === OrderStatus.CANCELLED ? { success: true } : null;
    },
  }));
  const tell = (text: string) =>
    toast.show({
      text: withSubject(navigation, orderName, text),
      duration: 3000,
      backgroundColor: theme[Color.ConrastBG],
    });
  const readAgain = () => {
    const include = [GetOrderTrackingDetailsDocument, GetOrderHistoryDocument];
    // A query ignores cache updates while it is loading. So the refetch starts after the queries have received the
    // cancellation, in case it fails.
    pause(0)
      .then(() => client.refetchQueries({ include }))
      .catch(console.debug);
  };
  const cancel = async () => {
    const outcome = await send();
    if (needsNoMessage(outcome)) return;
    if (outcome.is !== 'done') {
      tell(outcome.is === 'refused' ? outcome.text || FAILED : UNKNOWN);
      // The order may have been executed meanwhile.
      return readAgain();
    }
    // All screens show the cancellation at once, even if refetching the rest fails.
    writeAccepted<ListedOrder>(client.cache, 'orderItems', (item) =>
      item.externalId === externalId ? { ...item, ...TAKEN_BACK } : item,
    );
    client.cache.updateQuery({ query: GetOrderTrackingDetailsDocument, variables: { externalId } }, (shown) => {
      const order = shown?.orderTrackingDetails;
      return order && { ...shown, orderTrackingDetails: { ...order, ...TAKEN_BACK } };
    });
    navigation.ifAway(() => tell(CANCELLED));
    readAgain();
    renewOrderCount(client);
  };
  return { stage, cancel };
}
