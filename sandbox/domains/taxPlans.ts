import { randomUUID } from 'node:crypto';
import { rupees } from '@/services/rupeeFormat';
import { type Context, type Domain, refusal, signedIn } from '../domain';
import { type ReturnArgs, returnOf } from '../filing/returns';
import { escapeHtml, htmlPage, payButton } from '../site';
import { perPerson, perWorld } from '../world';
import { picturesAt } from './feeds/pictures';
import { marketplacesAt, planNamed } from './taxPlans/marketplaces';
import { PLANS, planFor } from './taxPlans/plans';
import { type CouponRequest, coupons, priceOf } from './taxPlans/prices';

const VALUE_PROPS = [
  'Data from the <b>IT department</b> filled in for you',
  'The regime that saves you more, chosen automatically',
  'Refund status in the app,<br>step by step',
];

interface Payment {
  requestId: string;
  which: ReturnArgs;
}

/** The payment pages that were opened for the person, newest last. */
const paymentsOf = perPerson<Payment[]>(() => []);
const leadsIn = perWorld<{ emailId: string; phoneNo: string }[]>(() => []);

interface EntityArgs {
  entity: { index: number; finYear: number };
}

const whichOf = ({ entity }: EntityArgs): ReturnArgs => ({ entityIndex: entity.index, financialYear: entity.finYear });

/** The app advises users of UPI to choose "Others". */
const WAYS_TO_PAY =
  '<p><label>Pay by <select><option>Others<option>Card<option>Net banking<option>GPay, PhonePe or Paytm</select></label></p>';

function sendReceipt(name: string, price: number, context: Context): void {
  const text = `You have paid ${rupees(price)} for “${name}”.`;
  context.world.send({ by: 'mail', to: signedIn(context).email, text });
}

/** The app closes the page when the user follows this link. */
const LEAVE = '<a class="button" href="/paytax/RedirectToVontra">Back to your return</a>';

async function paymentPage(request: Request, context: Context): Promise<Response> {
  const { searchParams } = new URL(request.url);
  const payment = paymentsOf(signedIn(context), context.world).find(
    ({ requestId }) => requestId === searchParams.get('requestId'),
  );
  if (!payment) return htmlPage('Payment', '<p>This payment is not known.</p>');
  const taxReturn = returnOf(context, payment.which);
  const { plan } = taxReturn;
  if (!plan) return htmlPage('Payment', `<p>Nothing is left to pay.</p>${LEAVE}`);
  if (plan.isPaid) return htmlPage('Payment', `<p>Your plan is paid.</p>${LEAVE}`);
  const couponRequest: CouponRequest = {
    coupon: decodeURIComponent(searchParams.get('couponCode') ?? ''),
    defaultCouponApplied: searchParams.get('defaultCoupon') === 'true',
  };
  const { name, listPrice } = planFor(taxReturn);
  const amount = priceOf(listPrice, couponRequest).totalAmount;
  const button = `Pay ₹ ${amount.toFixed(2)}`;
  if (request.method === 'POST') {
    // The return may have changed since the page was opened. The user must not pay a price that the page did not show.
    if ((await request.text()) !== button) return new Response('The price has changed.', { status: 409 });
    taxReturn.plan = { name, amount, isPaid: true, isOrdered: true };
    sendReceipt(name, amount, context);
    return Response.json({ success: true });
  }
  return htmlPage('Pay for your plan', `<p>${name}</p>${WAYS_TO_PAY}${payButton(button)}${LEAVE}`);
}

/** Sections of the return that exist only on the web site. */
const WEB_SECTIONS = [
  ['EfilingErrors', 'Errors in e-filing', 'What the tax office says, and what helps.'],
  ['TdsSummary', 'Tax collected at source', 'What sellers kept back, for example when you bought a car.'],
  ['MoreDeductions', 'More deductions', 'Rent without an allowance, political donations, disability and others.'],
  ['OtherIncome', 'Other income', 'Gifts, farming, winnings and others.'],
  ['BusinessProfessionDashboard', 'Business and profession', 'Income as a freelancer, an owner or a partner.'],
] as const;

/** The experts' plans that the person has bought. */
const boughtBy = perPerson(() => new Set<{ name: string; price: number }>());

/** The page on which the user buys an expert's plan. */
function planPage({ method }: Request, context: Context, { plan: externalId = '' }: Record<string, string>): Response {
  const plan = planNamed(externalId);
  if (!plan) return new Response('No such plan.', { status: 404 });
  const bought = boughtBy(signedIn(context), context.world);
  if (method === 'POST' && !bought.has(plan)) {
    bought.add(plan);
    sendReceipt(plan.name, plan.price, context);
  }
  const rest = bought.has(plan)
    ? '<p>It is paid. An expert will call you.</p>'
    : WAYS_TO_PAY + payButton(`Pay ₹ ${plan.price}`);
  return htmlPage(plan.name, `<p>${escapeHtml(plan.note)}</p>${rest}`);
}

export const domain: Domain = {
  name: 'taxPlans',
  resolvers: {
    Query: {
      itrPaytaxConfigs: () => ({
        paytaxCommonStrip: { enabled: true, message: 'Whoever files after the last date pays a late fee' },
        paywallDisclaimerStrip: { enabled: true, message: 'The fee is not a tax. It is not part of your return.' },
      }),
      allItrPlans: (_: unknown, _args: EntityArgs, { origin }) =>
        PLANS.map(({ name, description, icon, price, listPrice, benefits }, place) => ({
          name,
          description,
          benefits,
          planIconUrl: picturesAt(origin).seal(icon, place, 40, 8),
          consolidatedBenefits: null,
          ribbonText: null,
          rollout: null,
          pricingInfo: { totalAmount: price, planAmount: listPrice, listPrice, discountedPrice: price },
        })),
      itrPaywallWebUrl(_: unknown, args: EntityArgs, context) {
        const taxReturn = returnOf(context, whichOf(args));
        if (taxReturn.plan) taxReturn.plan.isOrdered = true;
        const requestId = randomUUID();
        paymentsOf(signedIn(context), context.world).push({ requestId, which: whichOf(args) });
        return { url: `${context.origin}/paytax/pay?requestId=${requestId}` };
      },
      itrMarketPlaceV2: (_: unknown, _args: unknown, { origin }) => marketplacesAt(origin),
      itrMarketPlace: (_: unknown, _args: unknown, { origin }) => marketplacesAt(origin),
    },
    Mutation: {
      itrPricing(_: unknown, { couponData, entity }: EntityArgs & { couponData: CouponRequest }, context) {
        const { externalId, listPrice } = planFor(returnOf(context, whichOf({ entity })));
        return {
          message: null,
          success: true,
          valueProps: VALUE_PROPS,
          data: [{ externalId, Pricing: priceOf(listPrice, couponData), Coupons: coupons }],
        };
      },
      marketplacePricing: (_: unknown, { couponData }: { couponData: { products: string[] } }) => ({
        message: null,
        success: true,
        valueProps: null,
        data: couponData.products.flatMap((product) => {
          const externalId = product.slice(0, -2);
          const plan = planNamed(externalId);
          if (!plan) return [];
          const Pricing = { ...priceOf(plan.listPrice, { coupon: '', defaultCouponApplied: false }) };
          return [{ externalId, Pricing: { ...Pricing, discountedPrice: plan.price }, Coupons: null }];
        }),
      }),
      createLead(_: unknown, lead: { emailId: string; phoneNo: string }, context) {
        if (!/\d{10}/.test(lead.phoneNo)) throw refusal('This is no phone number.');
        leadsIn(context.world).push(lead);
        return { success: true };
      },
    },
  },
  routes: {
    'GET /paytax/pay': paymentPage,
    'POST /paytax/pay': paymentPage,
    'GET /paytax/RedirectToVontra': () => htmlPage('Payment', '<p>You are being taken back to the app.</p>'),
    ...Object.fromEntries(
      WEB_SECTIONS.map(([name, title, text]) => [
        `GET /tallix/paytax/${name}`,
        () => htmlPage(title, `<p>${text}</p><p>Your answers stay with your account.</p>`),
      ]),
    ),
    'GET /marketplace/my_orders': (_request, context) => {
      const { plan } = returnOf(context);
      const paid = plan?.isPaid ? [{ name: plan.name, price: plan.amount }] : [];
      const orders = [...paid, ...boughtBy(signedIn(context), context.world)];
      const list = orders.map(({ name, price }) => `<p>${name}, ₹ ${price}</p>`).join('');
      return htmlPage('My Orders', list || '<p>No orders yet.</p>');
    },
    'GET /marketplace/:plan/p': planPage,
    'POST /marketplace/:plan/p': planPage,
  },
  controls: {
    /** Requests for a callback. */
    leads: (world) => leadsIn(world),
  },
};
