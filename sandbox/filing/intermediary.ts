import { EfilePurpose, TaskStatus } from '@/filing/intermediary/enums';
import { type Day, dayOf, isoDay } from '../days';
import { type Context, signedIn } from '../domain';
import type { Person } from '../people';
import { type Filing, submittedReturn, type TaxReturn } from './records';
import { configurationOf } from './returns';
import { filingAt, namesOf, slashDate } from './seeds';
import { selectedTax } from './summary';
import { type Answer, startTask } from './tasks';
import { taxOfficeOf } from './taxOffice';
import { isValid } from './validation';

/** Differences between the return and the tax office's records. For a person without records, there are none. */
function mismatches({ person: given }: TaxReturn, person: Person) {
  const onRecord = namesOf(person);
  const same = (a: string | null, b: string | null) => a?.toLowerCase() === b?.toLowerCase();
  const found: [code: string, isSame: boolean, desc: string][] = [
    ['NameMismatch', same(given.lastName, onRecord.lastName), 'The name does not match the PAN database.'],
    ['IncorrectPan', same(given.pan, person.pan), 'The PAN does not exist in the PAN database.'],
    ['DateOfBirthIncorrect', given.dateOfBirth === slashDate(person.dateOfBirth), 'The date of birth does not match.'],
  ];
  return person.pan === null ? [] : found.flatMap(([code, isSame, desc]) => (isSame ? [] : [{ code, desc }]));
}

const isUnpaid = ({ plan }: TaxReturn) => plan !== null && !plan.isPaid;

function submit(taxReturn: TaxReturn, person: Person, { world }: Context): Answer {
  taxOfficeOf(person, world).submissions += 1;
  if (!configurationOf(world).isEfilingEnabled) return { errorMessage: 'E-filing has stopped for this year.' };
  if (!taxReturn.isClientOfIntermediary) return { errorMessage: 'Link your PAN first.' };
  if (taxReturn.filings.length > 0) return { errorMessage: 'This return was filed before.' };
  if (isUnpaid(taxReturn)) return { downloadJsonStatus: 'RedirectToPaywall' };
  const messages = mismatches(taxReturn, person);
  taxReturn.hasFailed = messages.length > 0;
  if (taxReturn.hasFailed) return { data: { isSuccessful: false, messages } };
  const submitted = structuredClone(taxReturn);
  const filing = filingAt(world.clock.now(), person, taxReturn.filings.length, { submitted });
  taxReturn.filings.push(filing);
  return { data: { isSuccessful: true, acknowledgementNo: filing.acknowledgment } };
}

function resultFor(taxReturn: TaxReturn, purpose: EfilePurpose, context: Context): Answer {
  if (!isValid(taxReturn, dayOf(context.world.clock.now()))) {
    return { errorMessage: 'Some details are missing. Please complete your return first.' };
  }
  if (purpose === EfilePurpose.SubmitJsonViaEri) return submit(taxReturn, signedIn(context), context);
  if (isUnpaid(taxReturn)) return { downloadJsonStatus: 'RedirectToPaywall' };
  return purpose === EfilePurpose.DownloadJson
    ? { downloadJsonStatus: 'Successful' }
    : { data: { isSuccessful: true, acknowledgementNo: '' } };
}

/** Prepares the JSON for a download, checks the return before the user pays for the plan, or files it. */
export function efile(taxReturn: TaxReturn, context: Context, purpose: EfilePurpose): Answer {
  const result = resultFor(taxReturn, purpose, context);
  // For a download, the result is returned at once.
  if (purpose === EfilePurpose.DownloadJson) return result;
  const filingId = taxReturn.filings.length + 1;
  return startTask(context, result, { filingId }, { filingId });
}

/** The steps in which the tax office processes a return, with its codes and the days since the e-verification. */
const PROCESSING: [days: number, code: string, text: string, isForRefunds?: boolean][] = [
  [0, '997', 'Successfully e-verified'],
  [3, '20', 'ITR taken up for processing'],
  [5, '46', 'Return is in progress'],
  [7, '62', 'ITR processed, refund determined', true],
  [7, '63', 'ITR processed, no demand, no refund', false],
  [30, '621', 'Refund paid', true],
];

/** The steps so far, newest first. */
function activitiesOf({ at, verifiedAt }: Filing, hasRefund: boolean, now: Date) {
  const activity = (itrActivityCd: string, on: Day, statusDesc: string) => ({
    itrActivityCd,
    activityDt: isoDay(on),
    statusDesc,
  });
  const filed = dayOf(at);
  const activities = [activity('999', filed, 'ITR filed'), activity('998', filed, 'Pending for e-verification')];
  if (verifiedAt) {
    const verified = dayOf(verifiedAt);
    for (const [days, code, text, isForRefunds = hasRefund] of PROCESSING) {
      if (isForRefunds !== hasRefund || verified + days > dayOf(now)) continue;
      activities.push(activity(code, verified + days, text));
    }
  }
  return activities.reverse();
}

export function lifeCycle(taxReturn: TaxReturn, context: Context): Answer {
  const now = context.world.clock.now();
  const hasRefund = selectedTax(submittedReturn(taxReturn)).refund > 0;
  const itrStatus = taxReturn.filings.map((filing, index) => ({
    filingTypeCd: index === 0 ? 'O' : 'R',
    ackNum: filing.acknowledgment,
    ackDt: isoDay(dayOf(filing.at)),
    submitTmstmp: `${isoDay(dayOf(filing.at))} 10:15:00.00`,
    itrPanDetlList: activitiesOf(filing, hasRefund && index === taxReturn.filings.length - 1, now),
  }));
  return startTask(context, { task: { status: TaskStatus.Successful }, data: { isSuccessful: true, itrStatus } });
}
