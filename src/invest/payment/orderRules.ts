import { withKind } from '@/app/messages/withSubject';
import { InvestmentType02, PaymentOrigin, ProductType } from '@/names/enums';
import { InvestmentType, type OrderType, PaymentProvider } from '@/names/schemaEnums';
import { lookup } from '@/services/lookup';
import { MAX_MANDATE_AMOUNT } from '@/services/mandateLimits';
import { rupees } from '@/services/rupeeFormat';
import type { Cart, Decision } from '../cart';
import type {
  UpdateCartAndPlaceOrderForPackV2MutationVariables,
  UpdateCartAndScheduleOrderMutationVariables,
} from '../documents.generated';

/** What the user decides, apart from the kind and the amount, which are sent with each item. */
type Shared = Omit<Decision, 'type' | 'amount'>;
/** Both mutations must accept these. */
type OrderVariables = Shared &
  Pick<
    UpdateCartAndPlaceOrderForPackV2MutationVariables | UpdateCartAndScheduleOrderMutationVariables,
    'sourceType' | 'sourceValue' | 'items' | keyof Shared
  >;

const ORDER_TYPES = {
  [InvestmentType.SIP_MF]: InvestmentType02.SIP_MF_ORDER_ITEM,
  [InvestmentType.PRIME_SIP_MF]: InvestmentType02.PRIME_SIP_MF_ORDER_ITEM,
} as const;

const INVESTMENT_TEXTS = { [InvestmentType.LUMPSUM_MF]: 'Lumpsum', [InvestmentType.SIP_MF]: 'SIP' } as const;

/** The amount of a fund cart is split over its items in steps of this. */
const STEP = 100;

export const getPaymentOriginFromProductType = (type: string | undefined): PaymentOrigin =>
  type === ProductType.PACK ? PaymentOrigin.PACK_PAGE : PaymentOrigin.FUND_PAGE;

/** In rupees. The total of a pack is the sum of its items. */
export function getTotalAmount(cart: Cart | null | undefined, origin: PaymentOrigin): number {
  if (origin !== PaymentOrigin.PACK_PAGE) return cart?.amount ?? 0;
  return (cart?.items ?? []).reduce((sum, { amount }) => sum + (amount ?? 0), 0);
}

/** Names the order in messages on other screens. */
export const nameOfOrder = (cart: Cart, origin: PaymentOrigin): string =>
  `${withKind(cart.name, cart.type)}, ${rupees(getTotalAmount(cart, origin))}`;

export const getProductIdsFromCart = (cart: Cart, origin: PaymentOrigin): number[] =>
  origin === PaymentOrigin.PACK_PAGE ? cart.items.map(({ productId }) => productId) : [cart.productId];

export const getOrderType = (cart: Pick<Cart, 'type'> | null | undefined): OrderType =>
  lookup(ORDER_TYPES, cart?.type, InvestmentType02.LUMPSUM_MF_ORDER_ITEM);

/** For analytics of a payment, which name no SIP+. */
export const getLumpsumOrSipText = (type: InvestmentType | undefined): string | undefined =>
  lookup(INVESTMENT_TEXTS, type, undefined);

const orderOf = (sourceType: ProductType, cart: Cart, items: OrderVariables['items']): OrderVariables => ({
  sourceType,
  sourceValue: String(cart.productId ?? ''),
  items,
  sipDate: cart.sipDate,
});

export function getOrderPlacementVariablesForSingleFund(cart: Cart): OrderVariables {
  let rest = cart.amount;
  const items = cart.items.map(({ productId, fundWeight }) => {
    const share = Math.ceil((cart.amount * fundWeight) / 100 / STEP) * STEP;
    const amount = Math.min(share, rest);
    rest -= amount;
    return { productId, amount, itemType: cart.type };
  });
  return orderOf(ProductType.SINGLE_FUND, cart, items);
}

export function getOrderPlacementVariablesForPack(cart: Cart): OrderVariables {
  const items = (cart.items ?? []).map(({ productId, amount, investmentType }) => ({
    productId: Number(productId),
    amount,
    itemType: investmentType,
  }));
  return orderOf(ProductType.PACK, cart, items);
}

export function getOrderPlacementVariables(origin: PaymentOrigin, cart: Cart, token: string | undefined) {
  const variables =
    origin === PaymentOrigin.PACK_PAGE
      ? getOrderPlacementVariablesForPack(cart)
      : getOrderPlacementVariablesForSingleFund(cart);
  return { ...variables, token };
}

/** What is bought and for how much. */
export const getOrderItems = (origin: PaymentOrigin, cart: Cart) =>
  getOrderPlacementVariables(origin, cart, undefined).items;

/** Dates have the form YYYY-MM-DD. */
export const getOrderScheduleVariables = (
  origin: PaymentOrigin,
  cart: Cart,
  sipDate: string,
  firstInstallmentDate: string,
  mandateId: string | undefined,
  token: string | undefined,
): UpdateCartAndScheduleOrderMutationVariables => ({
  ...getOrderPlacementVariables(origin, cart, token),
  orderScheduleInfo: {
    paymentProvider: PaymentProvider.DIRECT_MANDATE,
    orderType: getOrderType(cart),
    firstInstallmentDate,
    sipDate,
    mandateId,
  },
});

/** A new fund offer is excluded, since it may close before the payment date. */
export const isPayLaterEnabled = (flag: boolean, amount: number, cart: Pick<Cart, 'isNfo'> | null): boolean =>
  flag && amount <= MAX_MANDATE_AMOUNT && cart?.isNfo !== true;
