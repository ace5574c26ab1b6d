import { useApolloClient } from '@apollo/client/react';
import { CancelScheduledOrderDocument, GetOrderTrackingDetailsDocument } from '@/api/documents/transactions.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSendOnce } from '@/app/useSendOnce';
import { GetOrderHistoryDocument } from '@/invest/documents.generated';
import { Color } from '@/names/colors';
import { OrderStatus } from '@/names/enums';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';

const CANCELLED = 'Your order is cancelled';
const FAILED = 'Order could not be cancelled. Please try after sometime';
const UNKNOWN = 'We could not find out whether the order is cancelled. Please check again in a while';

/** Takes a scheduled order back. When the answer gets lost, the order itself tells whether it is cancelled. */
export function useOrderCancellation(externalId: string, onDone: () => void) {
  const theme = useTheme();
  const client = useApolloClient();
  const navigation = useNavigation();
  const { isBusy, send } = useSendOnce({
    name: 'order cancellation',
    isRepeatable: true,
    subject: externalId,
    async send() {
      const variables = { invOrderId: externalId };
      const { data } = await client.mutate({ mutation: CancelScheduledOrderDocument, variables });
      return data?.cancelScheduledOrder;
    },
    async look() {
      const query = { query: GetOrderTrackingDetailsDocument, variables: { externalId } };
      const { data } = await client.query({ ...query, fetchPolicy: 'network-only' });
      return data?.orderTrackingDetails?.simplifiedOrderItemStatus === OrderStatus.CANCELLED ? { success: true } : null;
    },
  });
  const tell = (text: string) => toast.show({ text, duration: 3000, backgroundColor: theme[Color.ConrastBG] });
  const cancel = async () => {
    const outcome = await send();
    if (outcome.is === 'dropped') return;
    if (outcome.is !== 'done') return tell(outcome.is === 'refused' ? outcome.text || FAILED : UNKNOWN);
    onDone();
    // The list below was read before.
    navigation.whileAway(() => {
      tell(CANCELLED);
      client.refetchQueries({ include: [GetOrderHistoryDocument] }).catch(console.debug);
    });
  };
  return { isCancelling: isBusy, cancel };
}
