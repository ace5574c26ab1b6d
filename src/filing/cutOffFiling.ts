import { type Errand, errands } from '@/app/errands';
import { tellDoubt } from '@/app/tellDoubt';
import { toast } from '@/platform/toast';
import { filingEnd } from './filingEnd';
import { NOT_KNOWN_YET } from './functions/efiling';

/** For whoever was filing their return when the phone ended the app. */
export async function tellCutOffFiling(errand: Errand<'filing'>): Promise<void> {
  const tellEnd = async () => {
    const end = await filingEnd(errand);
    if (!end) return false;
    errands.forget(errand);
    toast.show({ text: end.text, duration: 8000, ...(end.isFiled && { type: 'success' }) });
    return true;
  };
  if ((await tellEnd()) || errand.about.isTold) return;
  await errands.note(errand, { isTold: true });
  await tellDoubt(NOT_KNOWN_YET, tellEnd);
}
