import { MINIMUM_SIP_INTERVAL } from '@/names/constants';
import type { SipStatus } from '@/names/schemaEnums';
import { addMonths, type Day, dayOf, isoDay, momentOf } from '../days';
import { type Context, type Domain, refusal, signedIn } from '../domain';
import { categoryOf } from '../funds/kinds';
import { marketOf } from '../funds/market';
import { type Book, nextUnpaid, type Sip } from '../investing/book';
import { bookOf } from '../investing/books';
import { averagePrice, figuresOf } from '../investing/figures';
import { holdingOfSip } from '../investing/holdings';
import { unitsIn } from '../investing/ledger';
import { amountProblem } from '../investing/limits';
import { mergerBehind } from '../investing/mergers';
import { dayOfMonthFrom } from '../investing/sipDates';
import {
  isSwitchOffered,
  type SwitchRequest,
  switchDetails,
  switchState,
  switchToDirect,
} from '../investing/switching';
import { isKycApproved } from '../person/kyc';
import { mandateCovering } from '../person/mandates';
import { escapeHtml, htmlPage, payButton } from '../site';

/** A SIP that is debited within this many days is listed as upcoming. */
const SOON = 7;

const dateOf = (day: Day): string => momentOf(day).toISOString();

/** "05-04-2026" */
const dashedDay = (day: Day): string => isoDay(day).split('-').reverse().join('-');

function sipsOf(context: Context) {
  const person = signedIn(context);
  const { world, origin } = context;
  return { person, world, origin, market: marketOf(world), book: bookOf(person, world) };
}

type Sips = ReturnType<typeof sipsOf>;

const lastPaid = (book: Book, sip: Sip) => book.instalmentsOf(sip).at(-1)?.order.paidAt;

/** Nothing is debited while the KYC is not approved. */
const isRunning = ({ person, world }: Sips, { status }: Sip) => status === 'ACTIVE' && isKycApproved(person, world);

const isUpcoming = (sips: Sips, sip: Sip) => isRunning(sips, sip) && sip.next - sips.market.today() <= SOON;

/** The next instalment. There is no date for a cancelled SIP, or while the KYC is not approved. */
const nextDate = ({ person, world }: Sips, { status, next }: Sip): string | null =>
  status !== 'CANCELLED' && isKycApproved(person, world) ? dashedDay(next) : null;

/** Whether the user can pay the next instalment: it is due soon, not paid yet, and not covered by a mandate. */
const isPayable = (sips: Sips, sip: Sip) =>
  isUpcoming(sips, sip) && !sip.paidAhead && !mandateCovering(sip.amount, sips.person, sips.world);

/** Whether the fund house has opened this folio, which it does for the first units. */
const isOpen = ({ orders }: Book, folio: string) =>
  orders.some(({ items }) => items.some((item) => item.done && item.folio === folio));

const paymentPath = ({ id }: Sip) => `/sips/${id}/payment`;

/** The fields that the list and the page of a SIP share. */
function common(sips: Sips, sip: Sip) {
  const hasLink = isPayable(sips, sip);
  const fund = sips.market.fund(sip.fundId);
  return {
    orderItemId: sip.id.replace(/^sip-/, ''),
    productId: String(sip.fundId),
    productName: fund?.name ?? '',
    productImageUrl: fund?.house.logo ?? null,
    folioNumber: isOpen(sips.book, sip.folio) ? sip.folio : null,
    partOfPack: sip.isOfPack,
    sipAmount: sip.amount,
    isUpcomingSip: isUpcoming(sips, sip),
    paymentLinkAvailable: hasLink,
    paymentLink: hasLink ? sips.origin + paymentPath(sip) : null,
    upcomingSipPaid: sip.paidAhead !== null,
    upcomingSipPaidDate: sip.paidAhead?.toISOString() ?? null,
  };
}

/** The list has its dates in milliseconds, the page of a SIP as texts. The app must read both. */
function listed(sips: Sips, sip: Sip) {
  const stopped = (status: SipStatus) => (sip.status === status ? (sip.stoppedAt?.getTime() ?? null) : null);
  return {
    ...common(sips, sip),
    sipExternalId: sip.id,
    lastPaidDate: lastPaid(sips.book, sip)?.getTime() ?? null,
    pausedDate: stopped('PAUSED'),
    cancelledDate: stopped('CANCELLED'),
    nextDueDate: nextDate(sips, sip),
    sipStatus: sip.status,
    isPrimeSip: sip.type === 'PRIME_SIP_MF_ORDER_ITEM',
    switchStatus: sip.switchStatus,
  };
}

/** A SIP with the units that it has bought. */
function detailed(sips: Sips, sip: Sip) {
  const { market, book } = sips;
  const fund = market.fund(sip.fundId);
  if (!fund) throw refusal('This fund is no longer offered.');
  const instalments = book.instalmentsOf(sip);
  const holding = holdingOfSip(book, sip, fund);
  const { lots } = holding;
  const { mergedFund, mergerInfo } = mergerBehind(market, lots);
  return {
    ...common(sips, sip),
    ...figuresOf(market, [holding]),
    currentNav: market.valueOn(fund, market.today()),
    currentUnits: unitsIn(lots),
    avgBuyingNav: averagePrice(lots),
    sipStartDate: dateOf(sip.begun),
    amcInstalments: instalments.length,
    validInstalments: instalments.length,
    lastPaid: lastPaid(book, sip)?.toISOString() ?? null,
    nextSipInstalmentDate: nextDate(sips, sip),
    includeImports: false,
    category: categoryOf(fund),
    subCategory: fund.subCategory,
    purchaseMode: fund.mode,
    status: sip.status,
    primeSip: sip.type === 'PRIME_SIP_MF_ORDER_ITEM',
    simplifiedSipSwitchStatus: sip.switchStatus,
    sipDate: String(sip.sipDate),
    pauseEffectiveDate: dateOf(nextUnpaid(sip)),
    regularSipSwitchEnabled: isSwitchOffered(sip, sips.person, sips.world),
    pausedSince: sip.status === 'PAUSED' ? (sip.stoppedAt?.toISOString() ?? null) : null,
    mergedFund,
    mergerInfo,
  };
}

/** A SIP in the format of the older query. */
function olderSip(sips: Sips, sip: Sip) {
  const { market, book } = sips;
  const fund = market.fund(sip.fundId);
  const begun = dateOf(sip.begun);
  const updated = lastPaid(book, sip)?.toISOString() ?? begun;
  return {
    id: sip.id,
    status: sip.status,
    totalAmount: sip.amount,
    createdAt: begun,
    updatedAt: updated,
    frequency: 'MONTHLY',
    // A SIP that was replaced by one in the direct plan is never debited again.
    mandateId: sip.switchStatus === 'SUCCESS' ? null : book.payerOf(sip),
    startDate: begun,
    endDate: dateOf(addMonths(sip.begun, 12 * 30)),
    sipType: 'DIRECT_MANDATE',
    orderItems: [
      {
        id: book.sips.indexOf(sip) + 1,
        productId: sip.fundId,
        amount: sip.amount,
        itemType: sip.type === 'PRIME_SIP_MF_ORDER_ITEM' ? 'PRIME_SIP_MF' : 'SIP_MF',
        productName: fund?.name ?? null,
        productImagedUrl: fund?.house.logo ?? null,
        referItem: {
          id: `state-${sip.id}`,
          isPaused: sip.status === 'PAUSED',
          sipDetails: {
            id: `schedule-${sip.id}`,
            orderFrequency: 'MONTHLY',
            orderGenerationDate: dateOf(sip.next),
            firstInstallmentDate: begun,
            startDate: begun,
            endDate: dateOf(addMonths(sip.begun, 12 * 30)),
            created_at: begun,
            updated_at: updated,
            amcInstallmentNumber: book.instalmentsOf(sip).length,
            nextSipInstallmentDate: dateOf(sip.next),
          },
        },
      },
    ],
  };
}

const SWITCHED = 'This SIP has moved to the direct plan.';

const ACTIONS: Record<string, { from: readonly SipStatus[]; to: SipStatus }> = {
  pause: { from: ['ACTIVE'], to: 'PAUSED' },
  resume: { from: ['PAUSED'], to: 'ACTIVE' },
  cancel: { from: ['ACTIVE', 'PAUSED'], to: 'CANCELLED' },
};

function change({ world, book }: Sips, externalId: string | null | undefined, action: string | null | undefined) {
  const sip = book.sips.find(({ id }) => id === externalId);
  const step = action && Object.hasOwn(ACTIONS, action) ? ACTIONS[action] : undefined;
  if (!sip || !step) throw refusal('This SIP could not be changed.');
  // Resuming it would debit it in addition to the SIP that replaced it.
  if (sip.switchStatus === 'SUCCESS') throw refusal(SWITCHED);
  if (!step.from.includes(sip.status)) throw refusal(`This SIP is ${sip.status.toLowerCase()}.`);
  sip.status = step.to;
  // This also ends its switch to the direct plan. Otherwise the new SIP would be debited.
  if (step.to !== 'ACTIVE' && sip.switchStatus === 'PROCESSING') sip.switchStatus = 'NOT_INITIATED';
  sip.stoppedAt = step.to === 'ACTIVE' ? null : world.clock.now();
  return { id: sip.id };
}

/** An instalment that is due within this many days is already in progress. */
const UNDER_WAY = 3;

const isUnderWay = (sips: Sips, sip: Sip) =>
  isRunning(sips, sip) && !sip.paidAhead && sip.next < sips.market.today() + UNDER_WAY;

function effectiveDay(sips: Sips, sip: Sip, day: number): Day {
  const { market, book } = sips;
  const paidAt = book.instalmentsOf(sip).at(-1)?.order.paidAt;
  const last = isUnderWay(sips, sip) ? sip.next : paidAt ? dayOf(paidAt) : sip.begun;
  const afterLast = last + MINIMUM_SIP_INTERVAL + 1;
  return dayOfMonthFrom(day, Math.max(market.today() + UNDER_WAY, afterLast));
}

interface EditRequest {
  sipExternalId?: string | null;
  amount?: number | null;
  dayOfMonth?: number | null;
}

function edit(sips: Sips, { sipExternalId, amount, dayOfMonth }: EditRequest) {
  const { market, book } = sips;
  const sip = book.sips.find(({ id }) => id === sipExternalId);
  const fund = sip && market.fund(sip.fundId);
  const isDay = Number.isInteger(dayOfMonth) && Number(dayOfMonth) >= 1 && Number(dayOfMonth) <= 28;
  if (!sip || !fund || !amount || !dayOfMonth || !isDay) throw refusal('This SIP could not be changed.');
  if (sip.status === 'CANCELLED') throw refusal('This SIP is cancelled.');
  if (sip.switchStatus === 'SUCCESS') throw refusal(SWITCHED);
  const invested = { holdsFund: true, runningSip: book.runningSip(fund.id) - sip.amount };
  const problem = amountProblem(fund, { type: 'SIP_MF', amount, sipDate: dayOfMonth }, invested);
  if (problem) return { success: false, message: problem };
  const next = effectiveDay(sips, sip, dayOfMonth);
  // An instalment in progress is debited with the old amount.
  if (isUnderWay(sips, sip)) book.scheduleInstalment(sip, sips.world.clock.now());
  // An instalment that was paid early is before the new day, so the next one must still be paid.
  Object.assign(sip, { amount, sipDate: dayOfMonth, next, paidAhead: null });
  return { success: true, message: null };
}

interface SipArguments {
  externalId?: string | null;
}

const NOTHING_LEFT = 'Nothing is left to pay this month.';

/** The page on which the user pays an instalment that no mandate covers. */
function paymentPage(context: Context, id: string | undefined): Response {
  const sips = sipsOf(context);
  const sip = sips.book.sips.find((one) => one.id === id);
  if (!sip) return htmlPage('Pay for your SIP', '<p>There is no such SIP.</p>');
  const { productName } = common(sips, sip);
  const amount = `₹ ${sip.amount.toLocaleString('en-IN')}`;
  // The instalment may have become overdue while this page was open.
  const missed = sips.book.orders.findLast(({ items }) => items[0]?.sip === id)?.refused === 'payment';
  const rest = missed ? 'The last instalment was not paid. You can pay it from your orders.' : NOTHING_LEFT;
  const body = isPayable(sips, sip) ? payButton(`Pay ${amount}`) : `<p>${rest}</p>`;
  return htmlPage('Pay for your SIP', `<p>${escapeHtml(productName)}, due on ${dashedDay(sip.next)}</p>${body}`);
}

export const domain: Domain = {
  name: 'sips',
  routes: {
    'GET /sips/:id/payment': (_request, context, { id }) => paymentPage(context, id),
    'POST /sips/:id/payment': (_request, context, { id }) => {
      const sips = sipsOf(context);
      const sip = sips.book.sips.find((one) => one.id === id);
      if (sip && isPayable(sips, sip)) sips.book.payInstalment(sip, sips.world.clock.now());
      return paymentPage(context, id);
    },
  },
  resolvers: {
    Query: {
      sipOrders(_: unknown, _args: unknown, context) {
        const sips = sipsOf(context);
        return sips.book.sips.map((sip) => olderSip(sips, sip));
      },
      sipOrderDetails(_: unknown, { externalId }: SipArguments, context) {
        const sips = sipsOf(context);
        const sip = sips.book.sips.find(({ id }) => id === externalId);
        return sip ? olderSip(sips, sip) : null;
      },
      sipOrdersV2(_: unknown, { onlyRegular }: { onlyRegular?: boolean | null }, context) {
        const sips = sipsOf(context);
        const shown = sips.book.sips.filter(
          (sip) =>
            !onlyRegular ||
            (sips.market.fund(sip.fundId)?.mode === 'REGULAR' && isSwitchOffered(sip, sips.person, sips.world)),
        );
        return { sips: shown.map((sip) => listed(sips, sip)) };
      },
      sipOrdersV2Details(_: unknown, { externalId }: SipArguments, context) {
        const sips = sipsOf(context);
        const sip = sips.book.sips.find(({ id }) => id === externalId);
        return sip ? detailed(sips, sip) : null;
      },
      effectiveEditDate(
        _: unknown,
        { sipExternalId, dayOfMonth }: { sipExternalId: string; dayOfMonth: number },
        context,
      ) {
        const sips = sipsOf(context);
        const sip = sips.book.sips.find(({ id }) => id === sipExternalId);
        return sip ? { effectiveDate: dateOf(effectiveDay(sips, sip, dayOfMonth)) } : null;
      },
      sipSwitchDetails: (_: unknown, { sipExternalId }: { sipExternalId: string }, context) =>
        switchDetails(signedIn(context), context.world, sipExternalId),
      sipSwitchStatus: (_: unknown, { sipExternalId }: { sipExternalId: string }, context) =>
        switchState(signedIn(context), context.world, sipExternalId),
    },
    Mutation: {
      editSipDetails: (_: unknown, { input }: { input?: EditRequest | null }, context) =>
        edit(sipsOf(context), input ?? {}),
      updateCartAndSwitchSip: (_: unknown, request: SwitchRequest, context) =>
        switchToDirect(signedIn(context), context.world, request),
      pauseOrResumeSip: (_: unknown, { externalId, action }: SipArguments & { action?: string | null }, context) =>
        change(sipsOf(context), externalId, action),
    },
  },
};
