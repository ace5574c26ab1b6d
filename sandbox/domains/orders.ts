import { type Context, type Domain, refusal, signedIn } from '../domain';
import { marketOf } from '../funds/market';
import { bookOf } from '../investing/books';
import { addressesOf, checkCode, confirmationsOf, investmentIn, sendCode } from '../investing/confirmation';
import { gatewayOf } from '../investing/gateway';
import { orderHistory } from '../investing/orderHistory';
import {
  type CartItem,
  confirmPayment,
  type OrderRequest,
  type Payment,
  placeOlderOrder,
  placeOrder,
  type Schedule,
  scheduleOrder,
} from '../investing/placing';
import { kycOf } from '../person/kyc';
import { verifiedPhone } from './account';

interface CodeRequest {
  input?: { productIds?: (number | null)[] | null; requestType?: string | null; otp?: string | null } | null;
}

type OneFund = { productId?: number | null; amount?: string | null; itemType?: CartItem['itemType'] };

/** The options for opening the checkout. */
function placed(checkout: ReturnType<typeof placeOrder>, context: Context) {
  const person = signedIn(context);
  const prefill = { name: person.fullName, contact: verifiedPhone(person, context.world), email: person.email };
  return { checkoutParams: { ...checkout, prefill }, useCase: 'DIRECT' };
}

function purposeOf({ input }: CodeRequest): string {
  if (!input?.productIds?.length) throw refusal('Name the funds that you want to invest in.');
  return investmentIn(input.productIds);
}

export const domain: Domain = {
  name: 'orders',
  resolvers: {
    Query: {
      hasUserInvestedOnFund: (_: unknown, { fundId }: { fundId: string }, { person, world }) =>
        person ? bookOf(person, world).holds(Number(fundId)) : false,
      existingSip: (_: unknown, { fundId }: { fundId: string }, { person, world }) =>
        person ? bookOf(person, world).runningSip(Number(fundId)) || null : 0,
      orderHistory(_: unknown, _args: unknown, context) {
        const { world } = context;
        const person = signedIn(context);
        return orderHistory(bookOf(person, world), marketOf(world), gatewayOf(world), kycOf(person, world));
      },
      checkInvestmentToken(_: unknown, { productIds }: { productIds: (number | null)[] }, context) {
        const { codes } = confirmationsOf(signedIn(context), context.world);
        const investmentToken = codes.token(investmentIn(productIds), context.world.clock.now());
        return { otpStatus: investmentToken ? 'VERIFIED' : 'NOT_VERIFIED', investmentToken };
      },
      sendInvestmentOtp(_: unknown, request: CodeRequest, context) {
        const person = signedIn(context);
        return sendCode(purposeOf(request), person, verifiedPhone(person, context.world), context.world);
      },
      verifyInvestmentOtp(_: unknown, request: CodeRequest, context) {
        const person = signedIn(context);
        const { token, problem } = checkCode(purposeOf(request), request.input, person, context.world);
        return {
          ...addressesOf(person, verifiedPhone(person, context.world)),
          success: token !== null,
          otpStatus: token ? 'VERIFIED' : 'NOT_VERIFIED',
          investmentToken: token,
          description: problem,
        };
      },
    },
    Mutation: {
      updateCartAndPlaceOrder(_: unknown, { productId, amount, itemType }: OneFund, context) {
        const sipDate = marketOf(context.world).fund(productId ?? 0)?.sipDates[0];
        const items = [{ productId, amount: Number(amount), itemType }];
        return placed(placeOlderOrder(signedIn(context), context.world, { items, sipDate }), context);
      },
      updateCartAndPlaceOrderForPack: (_: unknown, request: OrderRequest, context) =>
        placed(placeOlderOrder(signedIn(context), context.world, request), context),
      updateCartAndPlaceOrderForPackV2: (_: unknown, request: OrderRequest, context) =>
        placed(placeOrder(signedIn(context), context.world, request), context),
      updateCartAndScheduleOrder(
        _: unknown,
        request: OrderRequest & { orderScheduleInfo?: Schedule | null; token?: string | null },
        context,
      ) {
        scheduleOrder(signedIn(context), context.world, request);
        return { success: true, message: null };
      },
      processPayment(_: unknown, payment: Payment, context) {
        const success = confirmPayment(signedIn(context), context.world, payment);
        return { success, message: success ? null : 'This payment could not be confirmed.' };
      },
    },
  },
  controls: {
    /** Refuses the next requests for an investment code. */
    refuseInvestmentOtp(world, { person, times = 1 }) {
      confirmationsOf(world.person(String(person)), world).refusals = Number(times);
    },
    /** The person's orders, SIPs and units. */
    book(world, { person }) {
      const { orders, sips, ledger } = bookOf(world.person(String(person)), world);
      return { orders, sips, lots: ledger.lots() };
    },
  },
};
