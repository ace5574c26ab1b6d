import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { tellUnknown } from '@/app/inFlight/tellUnknown';
import { toast } from '@/platform/toast';
import { filingEnd } from './filingEnd';
import { NOT_KNOWN_YET } from './functions/efiling';

const OUTCOME_UNKNOWN = {
  filing: NOT_KNOWN_YET,
  eVerification:
    'We do not know yet whether your tax return is e-verified. Please look at its status again in a few minutes.',
};

/** Tells the user how a filing or e-verification ended that was interrupted when the phone ended the app. */
export async function tellInterruptedFiling(task: InFlightTask<'filing' | 'eVerification'>): Promise<void> {
  const outcome = await filingEnd(task);
  if (!outcome) return tellUnknown(task, OUTCOME_UNKNOWN[task.kind]);
  inFlight.forget(task);
  toast.show({ text: outcome.text, about: task.id, duration: 8000, ...(outcome.isDone && { type: 'success' }) });
}
