import { useRef } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { toast } from '@/platform/toast';

const OTHER_PRIMARY =
  'Another account has become your primary one meanwhile, and this one would take its place. Press the button again if you mean that.';

/**
 * Whether the account of a form may take the place of the primary one, as the record stands now. `known` is the number
 * that the user knows to stand there. They are told of any other one, and mean it if they go on all the same.
 */
export function useReplacement(known: string) {
  /** What this form has sent, and what it has told them of. */
  const alsoKnown = useRef<string[]>([]);
  return (now: GetUserDetailsQuery | null, accountNo: string): boolean => {
    const stands = now?.userDetails?.entity.userBankDetails?.accountNo ?? '';
    // Where the same account was given elsewhere, none is replaced.
    const isMeant = [known, accountNo, ...alsoKnown.current].includes(stands);
    alsoKnown.current.push(isMeant ? accountNo : stands);
    if (!isMeant) toast.show({ text: OTHER_PRIMARY, duration: 8000 });
    return isMeant;
  };
}
