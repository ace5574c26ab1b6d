import { useRef } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { toast } from '@/platform/toast';
import { whenSessionEnds } from '@/services/sessionSpan';

const OTHER_PRIMARY =
  'Another account has become your primary one meanwhile, and this one would take its place. Press the button again if you mean that.';

/** The numbers that the user has entered in such forms during this session. */
const enteredNumbers: string[] = [];
whenSessionEnds(() => enteredNumbers.splice(0));

/**
 * Warns before a form replaces a primary account that the user does not know of, because it was set elsewhere
 * meanwhile. `known` is the number of the one that the user has seen. Call the returned function with the new number
 * when the button is pressed. It gives a check for the newly read record: if that is false, save nothing. A toast has
 * then named the reason, and pressing again confirms.
 */
export function useReplacement(known: string) {
  /**
   * The primary accounts that the user expects: those they have entered, and those that the toast has told them of.
   * Numbers from earlier forms belong here, since such a form may have been left while it was saving.
   */
  const expected = useRef<string[]>(undefined);
  expected.current ??= [...enteredNumbers];
  const { current: expectedNumbers } = expected;
  return (accountNo: string) => {
    enteredNumbers.push(accountNo);
    return (now: GetUserDetailsQuery | null): boolean => {
      const primary = now?.userDetails?.entity?.userBankDetails?.accountNo ?? '';
      // If the same account was set elsewhere, nothing is replaced.
      const isExpected = [known, accountNo, ...expectedNumbers].includes(primary);
      expectedNumbers.push(isExpected ? accountNo : primary);
      if (!isExpected) toast.show({ text: OTHER_PRIMARY, duration: 8000 });
      return isExpected;
    };
  };
}
