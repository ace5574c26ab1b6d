import { type Errand, errands } from '@/app/errands';
import { tellDoubt } from '@/app/tellDoubt';
import { toast } from '@/platform/toast';
import { lateChange } from '@/workflow/lateChanges';
import { lackingIn, readTask, wordOf } from '@/workflow/leftTask';
import { Unreachable } from '@/workflow/transport';
import { askReturn } from './askReturn';
import { keepLeftReport, recallReports } from './unfinishedReports';

const UNKNOWN = ' may not be in your tax return yet. Please look there before you upload it again.';

/** What came of a document, after its name; nothing while nobody can say. */
async function endOf({ about: { name, whoLeft, question } }: Errand<'reading'>): Promise<string | null> {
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

/** For whoever was bringing a document into their return when the phone ended the app. */
export async function tellCutOffReading(errand: Errand<'reading'>): Promise<void> {
  const { name, question, isTold } = errand.about;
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
  if (question) await errands.note(errand, { isTold: true });
  else errands.forget(errand);
  await tellDoubt(`${name}${UNKNOWN}`, tellEnd);
}
