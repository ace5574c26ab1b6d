import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { toast } from '@/platform/toast';

const SETTLED =
  'Your PAN was saved on another device meanwhile, and is shown here now. Please look at it before you go on.';

/** A PAN is saved once and for good: whether another one is there by now than this, which the user then hears. */
export function isOtherPan(now: GetUserDetailsQuery | null, pan: string): boolean {
  const stored = now?.userDetails?.entity?.userPersonalDetails.pan;
  const isOther = Boolean(stored) && stored !== pan;
  if (isOther) toast.show({ text: SETTLED, duration: 8000 });
  return isOther;
}
