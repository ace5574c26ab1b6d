import { type Errand, errands } from '@/app/errands/errands';
import { SERVER_MAY_WORK_MS } from '@/app/sending/lostRequests';
import { tellDoubt } from '@/app/telling/tellDoubt';
import { AUTH_KEY } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { retrieveData } from '@/services/storage';
import { lateChange } from '@/workflow/lateChanges';
import { lackingIn, readTask, wordOf } from '@/workflow/leftTask';
import { Unreachable } from '@/workflow/transport';
import { askReturn } from './askReturn';
import { PREFILLED } from './functions/prefill';
import { readFilingInfo } from './intermediary/filingInfo';
import { keepLeftReport, recallReports } from './unfinishedReports';

const UNKNOWN = ' may not be in your tax return yet. Please look there before you add it again.';

type Prefill = NonNullable<Errand<'reading'>['about']['prefill']>;

async function endOfPrefill({ ay, entity, before }: Prefill, at: number): Promise<string | null> {
  const sid = (await retrieveData(AUTH_KEY)) ?? '';
  const info = await readFilingInfo({ sid, ay, entity }).catch(() => null);
  if (info && info.prefilledFieldsCount !== before) return `: ${PREFILLED}`;
  // What was imported before may have come once more.
  return info && before === 0 && Date.now() - at >= SERVER_MAY_WORK_MS ? ': Nothing new was imported.' : null;
}

/** What came of a document, after its name; nothing while nobody can say. */
async function endOf({ at, about }: Errand<'reading'>): Promise<string | null> {
  const { name, whoLeft, question, prefill } = about;
  if (prefill) return endOfPrefill(prefill, at);
  if (!whoLeft || !question) return null;
  try {
    const record = await readTask(askReturn, question);
    if (!record) return null;
    const lacking = lackingIn(whoLeft, record);
    if (lacking) {
      await recallReports();
      keepLeftReport(name, ...lacking.fields.map((field) => record[field]));
    }
    return wordOf(whoLeft, record);
  } catch (error) {
    return error instanceof Unreachable ? null : wordOf(whoLeft, {});
  }
}

/** For whoever was bringing something into their return when the phone ended the app. */
export async function tellCutOffReading(errand: Errand<'reading'>): Promise<void> {
  const { name, question, prefill, isTold } = errand.about;
  const tellEnd = async () => {
    const end = await endOf(errand);
    if (!end) return false;
    errands.forget(errand);
    toast.show({ text: `${name}${end}`, duration: 8000 });
    lateChange.notifyChanged('page');
    return true;
  };
  if ((await tellEnd()) || isTold) return;
  // Without a question to ask, this is all that will ever be known.
  if (question || prefill) await errands.note(errand, { isTold: true });
  else errands.forget(errand);
  await tellDoubt(`${name}${UNKNOWN}`, tellEnd);
}
