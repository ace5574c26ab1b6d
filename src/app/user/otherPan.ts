import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { toast } from '@/platform/toast';

const SAVED_ELSEWHERE =
  'Your PAN was saved on another device meanwhile, and is shown here now. Please look at it before you go on.';

/** Whether another PAN is saved already, which can't be changed any more. If so, a toast tells the user. */
export function warnIfOtherPan(now: GetUserDetailsQuery | null, pan: string): boolean {
  const stored = now?.userDetails?.entity?.userPersonalDetails?.pan;
  const isOther = Boolean(stored) && stored !== pan;
  if (isOther) toast.show({ text: SAVED_ELSEWHERE, duration: 8000 });
  return isOther;
}
