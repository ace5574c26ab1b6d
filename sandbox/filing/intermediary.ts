import { randomUUID } from 'node:crypto';
import { dayOf, isoDay } from '../days';
import { type Context, signedIn } from '../domain';
import type { Person } from '../people';
import { perPerson } from '../world';
import type { Filing, TaxReturn } from './records';
import { configurationOf } from './returns';
import { filingAt, namesOf, slashDate } from './seeds';
import { selectedTax } from './summary';
import { isValid } from './validation';

/** What the intermediary says in the end. */
type Answer = Record<string, unknown>;

/** Work that goes on after the first answer; the app asks for it by its identifier. */
const workOf = perPerson(() => new Map<string, { carryOut: () => Answer; answer: Answer | null }>());

const MILLISECONDS_FOR_WAIT = 400;

/** Begins a piece of work; the first answer says how to ask for the result. */
export function begin(context: Context, action: string, carryOut: () => Answer): Answer {
  const identifier = randomUUID();
  workOf(signedIn(context), context.world).set(identifier, { carryOut, answer: null });
  return {
    identifier,
    targetActionToCheck: action,
    millisecondsForWait: MILLISECONDS_FOR_WAIT,
    extraParams: { filingId: identifier.slice(0, 8) },
  };
}

/** The result. It is worked out once, however often it is asked for. */
export function resultOf(context: Context, identifier: string | null): Answer {
  const work = workOf(signedIn(context), context.world).get(identifier ?? '');
  if (!work) return { errorMessage: 'This request is not known here.' };
  work.answer ??= work.carryOut();
  return work.answer;
}

/** What the tax office has on record and finds different. Somebody it doesn't know yet is taken at their word. */
function mismatches({ person: given }: TaxReturn, person: Person) {
  const known = namesOf(person);
  const same = (a: string | null, b: string | null) => a?.toLowerCase() === b?.toLowerCase();
  const found: [code: string, isSame: boolean, desc: string][] = [
    ['NameMismatch', same(given.lastName, known.lastName), 'The name does not match the PAN database.'],
    ['IncorrectPan', same(given.pan, person.pan), 'The PAN does not exist in the PAN database.'],
    ['DateOfBirthIncorrect', given.dateOfBirth === slashDate(person.dateOfBirth), 'The date of birth does not match.'],
  ];
  return person.pan === null ? [] : found.flatMap(([code, isSame, desc]) => (isSame ? [] : [{ code, desc }]));
}

const isUnpaid = ({ plan }: TaxReturn) => plan !== null && !plan.isPaid;

function submit(taxReturn: TaxReturn, person: Person, { world }: Context): Answer {
  if (!configurationOf(world).isEfilingEnabled) return { errorMessage: 'E-filing has stopped for this year.' };
  if (!taxReturn.isClientOfIntermediary) return { errorMessage: 'Link your PAN first.' };
  if (taxReturn.filings.length > 0) return { errorMessage: 'This return was filed before.' };
  if (isUnpaid(taxReturn)) return { downloadJsonStatus: 'RedirectToPaywall' };
  const messages = mismatches(taxReturn, person);
  taxReturn.hasFailed = messages.length > 0;
  if (taxReturn.hasFailed) return { data: { isSuccessful: false, messages } };
  const filing = filingAt(world.clock.now(), person, taxReturn.filings.length);
  taxReturn.filings.push(filing);
  return { data: { isSuccessful: true, acknowledgementNo: filing.acknowledgment } };
}

/** Purposes: 0 prepares the JSON for a download, 1 files the return, 2 checks it before the plan is paid. */
export function efile(taxReturn: TaxReturn, purpose: string | null, context: Context): Answer {
  if (!isValid(taxReturn)) return { errorMessage: 'Some details are missing. Please complete your return first.' };
  if (purpose === '1') return submit(taxReturn, signedIn(context), context);
  if (isUnpaid(taxReturn)) return { downloadJsonStatus: 'RedirectToPaywall' };
  return purpose === '0'
    ? { downloadJsonStatus: 'Successful' }
    : { data: { isSuccessful: true, acknowledgementNo: '' } };
}

/** Days after the e-verification on which the tax office has worked through a return, and has paid the refund. */
const PROCESSED_AFTER = 7;
const REFUNDED_AFTER = 30;

/** Newest first, by the codes of the tax office. */
function activitiesOf(filing: Filing, hasRefund: boolean, now: Date) {
  const activity = (itrActivityCd: string, at: number, statusDesc: string) => ({
    itrActivityCd,
    activityDt: isoDay(at),
    statusDesc,
  });
  const filed = dayOf(filing.at);
  if (!filing.verifiedAt) {
    return [activity('998', filed, 'Pending for e-verification'), activity('999', filed, 'Return submitted')];
  }
  const verified = dayOf(filing.verifiedAt);
  const passed = dayOf(now) - verified;
  return [
    ...(hasRefund && passed >= REFUNDED_AFTER ? [activity('621', verified + REFUNDED_AFTER, 'Refund paid')] : []),
    ...(passed >= PROCESSED_AFTER
      ? [activity(hasRefund ? '62' : '63', verified + PROCESSED_AFTER, 'Return processed')]
      : []),
    activity('997', verified, 'Return e-verified'),
    activity('999', filed, 'Return submitted'),
  ];
}

export function lifeCycle(taxReturn: TaxReturn, { world }: Context): Answer {
  const hasRefund = selectedTax(taxReturn).refund > 0;
  const itrStatus = taxReturn.filings.map((filing, index) => ({
    filingTypeCd: index === 0 ? 'O' : 'R',
    ackNum: filing.acknowledgment,
    ackDt: isoDay(dayOf(filing.at)),
    submitTmstmp: `${isoDay(dayOf(filing.at))} 10:15:00.00`,
    itrPanDetlList: activitiesOf(filing, hasRefund && index === taxReturn.filings.length - 1, world.clock.now()),
  }));
  return { task: { status: 2 }, data: { isSuccessful: true, itrStatus } };
}
