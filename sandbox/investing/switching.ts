import { getFormattedDate } from '@/services/dates';
import { MAX_MANDATE_AMOUNT } from '@/services/mandateLimits';
import { rupees } from '@/services/rupeeFormat';
import { midnight, momentOf } from '../days';
import { refusal } from '../domain';
import { marketOf } from '../funds/market';
import type { Person } from '../people';
import { lastingMandateCovering } from '../person/mandates';
import type { World } from '../world';
import { nextUnpaid, type Sip } from './book';
import { bookOf } from './books';
import { confirmationsOf, investmentIn, spendToken } from './confirmation';

export interface SwitchRequest {
  /** Amount and date of the SIP as the screen showed them. */
  items?: ({ amount?: number | null } | null)[] | null;
  sipDate?: string | null;
  sipSwitchInfo?: { sipExternalId?: string | null; mandateExternalId?: string | null } | null;
  token?: string | null;
}

function sipAndFunds(person: Person, world: World, sipId: string | null | undefined) {
  const market = marketOf(world);
  const book = bookOf(person, world);
  const sip = book.sips.find(({ id }) => id === sipId);
  const from = sip && market.fund(sip.fundId);
  const to = from?.directPlan ? market.fund(from.directPlan) : undefined;
  if (!sip || !from || !to) throw refusal('This SIP can’t be switched to a direct plan.');
  return { book, sip, from, to };
}

/** A switched SIP needs a mandate, so a SIP above the limit for mandates can't be switched. */
export function isSwitchOffered(sip: Sip, person: Person, world: World): boolean {
  const market = marketOf(world);
  const directPlan = market.fund(sip.fundId)?.directPlan;
  const to = directPlan ? market.fund(directPlan) : undefined;
  if (!to) return false;
  const amount = Math.max(sip.amount, to.minSip);
  const isUnderWay = sip.switchStatus === 'PROCESSING' || sip.switchStatus === 'SUCCESS';
  return isUnderWay || amount <= MAX_MANDATE_AMOUNT || mandateFor(person, world, amount) !== undefined;
}

const needsMandate = (amount: number) =>
  `The new SIP needs a bank mandate that allows ${rupees(amount)}. Please set one up first.`;
const TOO_LARGE = 'This SIP is larger than any mandate allows, so it can’t be switched to the direct plan.';

const CHANGED = 'The amount or the date of this SIP has changed meanwhile. Please look at it before you switch it.';

const mandateFor = (person: Person, world: World, amount: number) => lastingMandateCovering(amount, person, world);

export function switchDetails(person: Person, world: World, sipId: string) {
  const { sip, from, to } = sipAndFunds(person, world, sipId);
  if (!isSwitchOffered(sip, person, world)) throw refusal(TOO_LARGE);
  const adjustedSipAmount = Math.max(sip.amount, to.minSip);
  const mandate = mandateFor(person, world, adjustedSipAmount);
  const { codes } = confirmationsOf(person, world);
  const token = codes.token(investmentIn([to.id]), world.clock.now());
  return {
    fromProductId: from.id,
    fromProductName: from.name,
    toProductId: to.id,
    toProductName: to.name,
    mandateAvailable: mandate !== undefined,
    mandateExternalId: mandate?.externalId ?? null,
    newSipDate: momentOf(nextUnpaid(sip)).toISOString(),
    sipAmount: sip.amount,
    sipDate: sip.sipDate,
    adjustedSipAmount,
    adjusted: adjustedSipAmount !== sip.amount,
    token,
    tokenStatus: token ? 'ALREADY_VERIFIED' : 'NOT_VERIFIED',
  };
}

/** A switch without success: the fund house refused it, or the SIP was paused or cancelled before. */
function stepsOfEnded({ status, switchStatus }: Sip) {
  const isRunning = status === 'ACTIVE';
  return {
    regularSipSwitchStatus: isRunning ? 'FAIL' : 'SUCCESS',
    regularSipHeading: isRunning ? 'Regular SIP not paused' : `Regular SIP ${status.toLowerCase()}`,
    regularSipDescription: isRunning ? 'It goes on as before.' : 'Nothing is debited for it.',
    directSipSwitchStatus: 'FAIL',
    directSipHeading: 'Direct SIP not created',
    directSipDescription:
      switchStatus === 'FAIL'
        ? 'The fund house did not accept the request.'
        : 'The switch to the direct plan has ended.',
    finalStatus: 'FAIL',
  };
}

/** The regular SIP stops first. The direct SIP starts with the next instalment. */
function stepsOf(sip: Sip, successor: Sip | undefined) {
  const isDone = sip.switchStatus === 'SUCCESS';
  if (!isDone && sip.switchStatus !== 'PROCESSING') return stepsOfEnded(sip);
  const day = getFormattedDate(midnight(successor?.begun ?? nextUnpaid(sip)), true);
  return {
    regularSipSwitchStatus: sip.switchStatus,
    regularSipHeading: isDone ? 'Regular SIP paused' : 'Regular SIP will be paused',
    regularSipDescription: isDone ? 'No further instalment is taken.' : `The last instalment is the one before ${day}.`,
    directSipSwitchStatus: sip.switchStatus,
    directSipHeading: isDone ? 'Direct SIP created' : 'Direct SIP in process',
    directSipDescription: `First instalment on ${day}.`,
    finalStatus: sip.switchStatus,
  };
}

export function switchState(person: Person, world: World, sipId: string | null | undefined) {
  const { book, sip, from, to } = sipAndFunds(person, world, sipId);
  const successor = book.sips.find(({ successorOf }) => successorOf === sip.id);
  return {
    fromProductId: from.id,
    fromProductName: from.name,
    toProductId: to.id,
    toProductName: to.name,
    ...stepsOf(sip, successor),
    directSipId: successor?.id ?? null,
    directSipFolioNumber: successor?.folio ?? null,
    sipAmount: Math.max(sip.amount, to.minSip),
    sipDate: sip.sipDate,
  };
}

/** Starts the switch, unless it was started before. A refused request does not use up the token and can be repeated. */
export function switchToDirect(person: Person, world: World, request: SwitchRequest) {
  const { items, sipDate, sipSwitchInfo, token } = request;
  const { sip, to } = sipAndFunds(person, world, sipSwitchInfo?.sipExternalId);
  if (sip.switchStatus === 'NOT_INITIATED' || sip.switchStatus === 'FAIL') {
    if (sip.status === 'CANCELLED') throw refusal('This SIP is cancelled.');
    const [seen] = items ?? [];
    if ((seen && seen.amount !== sip.amount) || (sipDate && Number(sipDate) !== sip.sipDate)) throw refusal(CHANGED);
    if (!isSwitchOffered(sip, person, world)) throw refusal(TOO_LARGE);
    const mandate = mandateFor(person, world, Math.max(sip.amount, to.minSip));
    if (!mandate) throw refusal(needsMandate(Math.max(sip.amount, to.minSip)));
    spendToken(investmentIn([to.id]), token, person, world);
    sip.switchStatus = 'PROCESSING';
  }
  return switchState(person, world, sip.id);
}
