import { useApolloClient } from '@apollo/client/react';
import {
  GetAllVirtualInvestmentsDocument,
  GetAllVirtualOrdersDocument,
  GetAllVirtualSipsDocument,
  GetVirtualFolioLandingPageDocument,
  PlaceVirtualfFolioOrderDocument,
  type PlaceVirtualfFolioOrderMutationVariables,
} from '@/api/documents/virtual.generated';
import { refetchQueries } from '@/api/prefetch';
import { withSubject, withSum } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { Color } from '@/names/colors';
import { VirtualOrderType } from '@/names/schemaEnums';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import { checkStillHeld } from '../stillHeld';
import { type FoundOrder, findPracticeOrder } from './findPracticeOrder';
import { VirtualFolioCacheHelpers } from './VirtualFolioCacheHelpers';

const NOT_PLACED = 'Order could not be placed. Please try again later.';
const UNKNOWN = 'We do not know yet whether your order was placed. Please look into your transactions.';

const PRACTICE_QUERIES = [
  GetAllVirtualOrdersDocument,
  GetAllVirtualInvestmentsDocument,
  GetAllVirtualSipsDocument,
  GetVirtualFolioLandingPageDocument,
];

export type PracticeInput = NonNullable<PlaceVirtualfFolioOrderMutationVariables['input']>;

type SendArguments = [
  input: PracticeInput,
  worth: number,
  before: Promise<{ ids: readonly string[]; sales?: number } | undefined>,
  /** The number of units that the user sees, if all of them are sold. */
  seen?: number | null,
];

/**
 * Sends an order with practice money once, and tells the user if it fails. Returns "dropped" if another press was still
 * running. For a sale, the caller passes its value in rupees as `worth`.
 */
export function usePracticeSending() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  /** Every SIP instalment is listed as an order like the first one, so a new SIP is looked up in the list of SIPs. */
  const ordersLike = async ({ orderType }: PracticeInput): Promise<readonly FoundOrder[]> => {
    if (orderType !== VirtualOrderType.SIP_ORDER) {
      const { data } = await client.query({ query: GetAllVirtualOrdersDocument, fetchPolicy: 'no-cache' });
      return data?.allVirtualOrders ?? [];
    }
    const { data } = await client.query({ query: GetAllVirtualSipsDocument, fetchPolicy: 'no-cache' });
    const sips = data?.allVirtualSips ?? [];
    return sips.map(({ sipId, sipAmount, productId }) => ({
      orderId: sipId ?? '',
      amount: sipAmount,
      productId,
      orderType,
    }));
  };
  const holdingOf = async ({ productId, folioNumber }: PracticeInput) => {
    const { data } = await client.query({ query: GetAllVirtualInvestmentsDocument, fetchPolicy: 'no-cache' });
    return data?.allVirtualInvestments?.find((one) => one.productId === productId && one.folioNumber === folioNumber);
  };
  const heldUnits = async (input: PracticeInput) => (await holdingOf(input))?.currentUnits ?? 0;
  /** Orders contain no folio number, but each folio lists its sales. An empty folio is not listed any more. */
  const salesFrom = async (input: PracticeInput) =>
    input.orderType === VirtualOrderType.REDEMPTION_ORDER
      ? (await holdingOf(input))?.allTransactions?.filter(({ transactionType }) => transactionType === 'REDEMPTION')
          .length
      : undefined;
  const { send, stage } = useSendOnce<{ success: boolean }, SendArguments>((input, worth, before, seen) => ({
    name: 'practice order',
    subject: `${input.productId} ${input.folioNumber ?? ''} ${input.orderType === VirtualOrderType.REDEMPTION_ORDER}`,
    content: input,
    async send() {
      // Without the earlier orders, this one could not be found after a lost response, so nothing is sent.
      if (!(await before)) return undefined;
      if (input.redeemAll) await checkStillHeld(heldUnits(input), seen ?? 0);
      const { data } = await client.mutate({ mutation: PlaceVirtualfFolioOrderDocument, variables: { input } });
      return data?.placeVirtualPortfolioOrder;
    },
    async findResult() {
      const { ids = [], sales } = (await before) ?? {};
      if (!findPracticeOrder({ ...input, worth, before: ids }, await ordersLike(input))) return undefined;
      const salesNow = await salesFrom(input);
      const isOfAnotherFolio = salesNow !== undefined && salesNow === sales;
      return isOfAnotherFolio ? undefined : { success: true };
    },
  }));
  const tell = (text: string) => UIutils.showToast(text, theme[Color.ConrastBG]);
  return {
    stage,
    async send(
      fundName: string | null | undefined,
      input: PracticeInput,
      worth = input.amount ?? 0,
      seen?: number | null,
    ): Promise<'placed' | 'notPlaced' | 'dropped'> {
      const before = Promise.all([ordersLike(input), salesFrom(input)]).then(
        ([orders, sales]) => ({ ids: orders.map(({ orderId }) => orderId), sales }),
        () => undefined,
      );
      const outcome = await send(input, worth, before, seen);
      if (outcome.is === 'dropped') return 'dropped';
      // Also if the outcome is unknown.
      VirtualFolioCacheHelpers.SipCache.clearCacheTimeStamp();
      if (needsNoMessage(outcome)) return 'notPlaced';
      const named = (text: string) => withSubject(navigation, withSum(fundName, input.amount), text);
      if (outcome.is === 'unknown') tell(named(UNKNOWN));
      if (outcome.is === 'refused') tell(named(outcome.text ?? NOT_PLACED));
      if (outcome.is !== 'done') return 'notPlaced';
      refetchQueries(client, PRACTICE_QUERIES);
      navigation.ifAway(() => tell(named('Your practice order is placed.')));
      return 'placed';
    },
  };
}
