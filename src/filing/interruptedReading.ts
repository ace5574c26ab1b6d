import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { tellUnknown } from '@/app/inFlight/tellUnknown';
import { LOST_WRITE_MS } from '@/app/sending/lostRequests';
import { AUTH_KEY } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { retrieveData } from '@/services/storage';
import { lackingIn, readTask, wordOf } from '@/workflow/backgroundTask';
import { returnChanged } from '@/workflow/changes';
import { Unreachable } from '@/workflow/transport';
import { PREFILLED } from './functions/prefill';
import { readFilingInfo } from './intermediary/filingInfo';
import { sendFilingRequest } from './sendFilingRequest';
import { keepLeftReport, restoreReports } from './unfinishedReports';

const OUTCOME_UNKNOWN = ' may not be in your tax return yet. Please look there before you add it again.';

type Prefill = NonNullable<InFlightTask<'reading'>['about']['prefill']>;

async function outcomeOfPrefill({ ay, entity, before }: Prefill, at: number): Promise<string | null> {
  const sid = (await retrieveData(AUTH_KEY)) ?? '';
  const info = await readFilingInfo({ sid, ay, entity }).catch(() => null);
  if (info && info.prefilledFieldsCount !== before) return `: ${PREFILLED}`;
  // A repeated import may have brought the same data, which leaves the count as it was.
  return info && before === 0 && Date.now() - at >= LOST_WRITE_MS ? ': Nothing new was imported.' : null;
}

/** The outcome of an import, as text to follow its name. Null while it is unknown. */
async function outcomeOf({ at, about }: InFlightTask<'reading'>): Promise<string | null> {
  const { name, whoLeft, question, prefill } = about;
  if (prefill) return outcomeOfPrefill(prefill, at);
  if (!whoLeft || !question) return null;
  try {
    const record = await readTask(sendFilingRequest, question);
    if (!record) return null;
    const lacking = lackingIn(whoLeft, record);
    if (lacking) {
      await restoreReports();
      keepLeftReport(name, ...lacking.fields.map((field) => record[field]));
    }
    return wordOf(whoLeft, record);
  } catch (error) {
    return error instanceof Unreachable ? null : wordOf(whoLeft, {});
  }
}

/** Tells the user what came of an import that was interrupted when the phone ended the app. */
export async function tellInterruptedReading(task: InFlightTask<'reading'>): Promise<void> {
  const { name, question, prefill } = task.about;
  const outcome = await outcomeOf(task);
  if (!outcome) {
    await tellUnknown(task, `${name}${OUTCOME_UNKNOWN}`);
    // Without a status query the outcome can never be found out, so the task ends here.
    if (!question && !prefill) inFlight.forget(task);
    return;
  }
  inFlight.forget(task);
  toast.show({ text: `${name}${outcome}`, about: task.id, duration: 8000 });
  returnChanged.notifyChanged();
}
