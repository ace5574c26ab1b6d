import { type Errand, errands } from '@/app/errands/errands';
import { tellDoubt } from '@/app/telling/tellDoubt';
import { toast } from '@/platform/toast';
import { filingEnd } from './filingEnd';
import { NOT_KNOWN_YET } from './functions/efiling';

const DOUBTS = {
  filing: NOT_KNOWN_YET,
  eVerification:
    'We do not know yet whether your tax return is e-verified. Please look at its status again in a few minutes.',
};

/** For whoever was filing or e-verifying their return when the phone ended the app. */
export async function tellCutOffFiling(errand: Errand<'filing' | 'eVerification'>): Promise<void> {
  const tellEnd = async () => {
    const end = await filingEnd(errand);
    if (!end) return false;
    errands.forget(errand);
    toast.show({ text: end.text, duration: 8000, ...(end.isDone && { type: 'success' }) });
    return true;
  };
  if ((await tellEnd()) || errand.about.isTold) return;
  await errands.note(errand, { isTold: true });
  await tellDoubt(DOUBTS[errand.kind], tellEnd);
}
