import { getFormattedDate } from '@/services/dates';
import { midnight } from '../days';
import { refusal } from '../domain';
import { marketOf } from '../funds/market';
import type { Person } from '../people';
import { mandateAbove } from '../person/mandates';
import type { World } from '../world';
import type { Sip } from './book';
import { bookOf } from './books';
import { confirmationsOf, investmentIn, spendToken } from './confirmation';

export interface SwitchRequest {
  sipSwitchInfo?: { sipExternalId?: string | null; mandateExternalId?: string | null } | null;
  token?: string | null;
}

function placeOf(person: Person, world: World, sipId: string | null | undefined) {
  const market = marketOf(world);
  const book = bookOf(person, world);
  const sip = book.sips.find(({ id }) => id === sipId);
  const from = sip && market.fund(sip.fundId);
  const to = from?.directPlan ? market.fund(from.directPlan) : undefined;
  if (!sip || !from || !to) throw refusal('This SIP can’t be switched to a direct plan.');
  return { book, sip, from, to };
}

const mandateFor = (person: Person, world: World, amount: number) => mandateAbove(amount, person, world);

export function switchDetails(person: Person, world: World, sipId: string) {
  const { sip, from, to } = placeOf(person, world, sipId);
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
    newSipDate: midnight(sip.next).toISOString(),
    sipAmount: sip.amount,
    sipDate: sip.sipDate,
    adjustedSipAmount,
    adjusted: adjustedSipAmount !== sip.amount,
    token,
    tokenStatus: token ? 'ALREADY_VERIFIED' : 'NOT_VERIFIED',
  };
}

/** The regular SIP stops first; the direct one begins with the instalment that is due next. */
function stepsOf(sip: Sip, successor: Sip | undefined) {
  const day = getFormattedDate(midnight(successor?.begun ?? sip.next), true);
  const isDone = sip.switchStatus === 'SUCCESS';
  const hasFailed = sip.switchStatus === 'FAIL';
  const regular = isDone
    ? ['Regular SIP paused', 'No further instalment is taken.']
    : hasFailed
      ? ['Regular SIP not paused', 'It goes on as before.']
      : ['Regular SIP will be paused', `The last instalment is the one before ${day}.`];
  return {
    regularSipSwitchStatus: sip.switchStatus,
    regularSipHeading: regular[0],
    regularSipDescription: regular[1],
    directSipSwitchStatus: sip.switchStatus,
    directSipHeading: isDone ? 'Direct SIP created' : hasFailed ? 'Direct SIP not created' : 'Direct SIP in process',
    directSipDescription: hasFailed ? 'The fund house did not accept the request.' : `First instalment on ${day}.`,
    finalStatus: sip.switchStatus,
  };
}

export function switchState(person: Person, world: World, sipId: string | null | undefined) {
  const { book, sip, from, to } = placeOf(person, world, sipId);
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

/** Begins the switch once. Only a switch that begins uses the token up, so that a refused one can be tried again. */
export function switchToDirect(person: Person, world: World, { sipSwitchInfo, token }: SwitchRequest) {
  const { sip, to } = placeOf(person, world, sipSwitchInfo?.sipExternalId);
  if (sip.switchStatus === 'NOT_INITIATED' || sip.switchStatus === 'FAIL') {
    if (sip.status === 'CANCELLED') throw refusal('This SIP is cancelled.');
    const mandate = mandateFor(person, world, Math.max(sip.amount, to.minSip));
    if (!mandate) throw refusal('Please set up a bank mandate for the new SIP first.');
    spendToken(investmentIn([to.id]), token, person, world);
    sip.switchStatus = 'PROCESSING';
  }
  return switchState(person, world, sip.id);
}
