import { useApolloClient } from '@apollo/client/react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GetOrderHistoryDocument } from '../documents.generated';
import { PaymentPageUtils } from './PaymentPageUtils';

const ORDER_PLACED = 'Your order is placed. You find it in your orders.';

/** Tells whoever has left the payment what came of it, and the list of orders that they may be looking at. */
export function useOrderNews() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const whileAway = (tell: () => void) =>
    navigation.whileAway(() => {
      tell();
      client.refetchQueries({ include: [GetOrderHistoryDocument] }).catch(console.debug);
    });
  return {
    tellPlaced: () => whileAway(() => toast.show({ text: ORDER_PLACED, type: 'success', duration: 8000 })),
    tell: (text: string) => whileAway(() => PaymentPageUtils.showErrorBanner(text, theme)),
  };
}
