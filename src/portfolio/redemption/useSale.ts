import { useApolloClient } from '@apollo/client/react';
import { GetDashboardDataDocument, GetDashboardLandingPageDocument } from '@/api/documents/dashboard.generated';
import {
  GetInvestmentDetailsDocument,
  GetInvestmentTransactionsV2Document,
} from '@/api/documents/transactions.generated';
import { readAnew } from '@/api/readAhead';
import { naming, withSum } from '@/app/naming';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { Outcome } from '@/app/onceSender';
import { useSendOnce } from '@/app/useSendOnce';
import { GetOrderHistoryDocument } from '@/invest/documents.generated';
import { toast } from '@/platform/toast';
import { checkAllIsLeft, earlierSales, findRedemption, type Sold } from './redemptionFound';

/** Whatever shows a holding: the screens below have read it before the sale stood. */
const HOLDINGS = [GetInvestmentTransactionsV2Document, GetInvestmentDetailsDocument, GetDashboardDataDocument];

/** Whoever is told is busy elsewhere. */
const TOLD_MS = 8000;

function textOf(outcome: Outcome<object>): string {
  if (outcome.is === 'done') return 'Your redemption order is placed.';
  return outcome.is === 'unknown'
    ? 'We are still checking your redemption. Please see your orders before you redeem again.'
    : outcome.text || 'Your redemption order could not be placed.';
}

/**
 * Sends one sale, as it was decided. After a lost answer the orders tell whether it stands. Whoever has left the screen
 * meanwhile is told where they are.
 */
export function useSale<Sale extends Sold>(
  fundName: string | null | undefined,
  place: (sale: Sale, otpToken?: string) => Promise<object | null | undefined>,
) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const order = useSendOnce<object, [sale: Sale, earlier: Promise<readonly string[]>, otpToken?: string]>({
    name: 'sale',
    subject: ({ folioNumber, productId }) => `${productId} ${folioNumber}`,
    content: ({ wanted }) => wanted,
    decidedAt: ({ decidedAt }) => decidedAt,
    async send(sale, earlier, otpToken) {
      await earlier;
      if (sale.isAll) await checkAllIsLeft(client, sale);
      return place(sale, otpToken);
    },
    look: async (sale, earlier) => ((await findRedemption(client, sale, earlier)) ? {} : undefined),
  });
  const send = async (sale: Sale, otpToken?: string) => {
    const earlier = earlierSales(client);
    // A press that is dropped does not wait for it.
    earlier.catch(() => undefined);
    const outcome = await order.send(sale, earlier, otpToken);
    if (outcome.is === 'done') {
      // The orders that were read before lack this one: where they can't be read anew, none are shown for all there are.
      client.cache.evict({ id: 'ROOT_QUERY', fieldName: 'orderHistory' });
      readAnew(client, [GetOrderHistoryDocument, GetDashboardLandingPageDocument]);
    }
    if (outcome.is !== 'dropped') {
      client.refetchQueries({ include: HOLDINGS }).catch(console.debug);
      navigation.whileAway(() => {
        const text = naming(navigation, withSum(fundName, sale.rupees), textOf(outcome));
        toast.show({ text, type: outcome.is === 'done' ? 'success' : 'danger', duration: TOLD_MS });
      });
    }
    return outcome;
  };
  return { ...order, send };
}
