import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { GetDashboardDataDocument } from '@/api/documents/dashboard.generated';
import {
  GetInvestmentDetailsDocument,
  GetInvestmentTransactionsV2Document,
} from '@/api/documents/transactions.generated';
import { refetchQueries } from '@/api/prefetch';
import { withSum } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { KnownOutcome, Outcome } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { GetOrderHistoryDocument } from '@/invest/documents.generated';
import { renewOrderCount } from '@/invest/renewOrders';
import { toast } from '@/platform/toast';
import { checkAllIsLeft, earlierSales, findRedemption, findSold, type SaleRequest } from './findRedemption';

/** The queries that show a holding. The screens below have loaded them before the sale. */
const HOLDINGS = [GetInvestmentTransactionsV2Document, GetInvestmentDetailsDocument, GetDashboardDataDocument];

/** Longer than usual, since the user is busy with something else. */
const TOAST_MS = 8000;

export const SALE_TEXTS = {
  done: 'Your redemption order is placed.',
  refused: 'Your redemption order could not be placed.',
  unknown: 'We are still checking your redemption. Please see your orders before you redeem again.',
};

const textOf = (outcome: Outcome<object>): string =>
  (outcome.is === 'refused' && outcome.text) || SALE_TEXTS[outcome.is];

type SendArguments<Sale> = [sale: Sale, earlier: Promise<readonly string[]>, otpToken?: string];

export type SaleEnding = KnownOutcome<object>;

/**
 * Sends a sale once, as it was decided. After a lost response, the order history shows whether it exists. While that
 * can't be read, `isUnknown` is true, and the app keeps asking, even after the user has returned to the form. `end`
 * receives the outcome. Users who are back in the form or on another screen are told by a toast.
 */
export function useSale<Sale extends SaleRequest>(
  fundName: string | null | undefined,
  place: (sale: Sale, otpToken?: string) => Promise<object | null | undefined>,
  end: (outcome: SaleEnding, sale: Sale) => void,
) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const order = useSendOnce<object, SendArguments<Sale>>((sale, earlier, otpToken) => ({
    name: 'sale',
    subject: `${sale.productId} ${sale.folioNumber}`,
    content: sale.decision,
    decidedAt: sale.decidedAt,
    async send() {
      await earlier;
      if (sale.isAll) await checkAllIsLeft(client, sale);
      return place(sale, otpToken);
    },
    findResult: async () => ((await findRedemption(client, sale, await earlier)) ? {} : undefined),
    task: async () => ({
      name: withSum(fundName, sale.rupees) ?? 'Redemption',
      earlier: await earlier,
      sold: sale,
    }),
    findTask: (about) => findSold(client, about),
    onKnown(outcome) {
      refresh(outcome);
      // The user has returned to the form.
      if (!isUnknown) return tell(outcome, sale);
      setUnknown(false);
      navigation.ifAway(() => tell(outcome, sale));
      end(outcome, sale);
    },
  }));
  const [isUnknown, setUnknown] = useState(false);
  const refresh = (outcome: Outcome<object>) => {
    if (outcome.is === 'done') {
      // The cached orders lack the new one. They are removed, so that no screen shows them as complete.
      client.cache.evict({ id: 'ROOT_QUERY', fieldName: 'orderHistory' });
      refetchQueries(client, [GetOrderHistoryDocument]);
      renewOrderCount(client);
    }
    client.refetchQueries({ include: HOLDINGS }).catch(console.debug);
  };
  /** The form may contain another amount by now, so the message names the one that was sold. */
  const tell = (outcome: Outcome<object>, { rupees }: Sale) => {
    const text = [withSum(fundName, rupees), textOf(outcome)].filter(Boolean).join(': ');
    toast.show({ text, type: outcome.is === 'done' ? 'success' : 'danger', duration: TOAST_MS });
  };
  const send = async (sale: Sale, otpToken?: string) => {
    const earlier = earlierSales(client);
    // A dropped press never awaits this promise, so its error is handled here.
    earlier.catch(() => undefined);
    const outcome = await order.send(sale, earlier, otpToken);
    if (outcome.is === 'dropped') return;
    refresh(outcome);
    navigation.ifAway(() => tell(outcome, sale));
    setUnknown(outcome.is === 'unknown');
    if (outcome.is !== 'unknown') end(outcome, sale);
  };
  return {
    stage: order.stage,
    send,
    isUnknown,
    /** Returns to the form. The next press first checks the outcome of this sale. */
    goBack: () => setUnknown(false),
  };
}
