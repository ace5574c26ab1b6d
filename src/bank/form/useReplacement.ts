import { useRef } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { toast } from '@/platform/toast';
import { whenSessionEnds } from '@/services/sessionSpan';

const OTHER_PRIMARY =
  'Another account has become your primary one meanwhile, and this one would take its place. Press the button again if you mean that.';

/** The numbers that the user has given in forms like this. */
const given: string[] = [];
whenSessionEnds(() => given.splice(0));

/**
 * Whether the account of a form may take the place of the primary one: asked at the press, answered as the record stands
 * once it is sent. `known` is the number that the user knows to stand there. They are told of any other one, and mean it
 * if they go on all the same.
 */
export function useReplacement(known: string) {
  /**
   * What this form has sent, and what it has told them of. Whoever has left the wait for a mistyped number knows of that,
   * too, though it was not there yet as this form was opened.
   */
  const alsoKnown = useRef<string[]>(undefined);
  alsoKnown.current ??= [...given];
  const { current: others } = alsoKnown;
  return (accountNo: string) => {
    given.push(accountNo);
    return (now: GetUserDetailsQuery | null): boolean => {
      const stands = now?.userDetails?.entity?.userBankDetails?.accountNo ?? '';
      // Where the same account was given elsewhere, none is replaced.
      const isMeant = [known, accountNo, ...others].includes(stands);
      others.push(isMeant ? accountNo : stands);
      if (!isMeant) toast.show({ text: OTHER_PRIMARY, duration: 8000 });
      return isMeant;
    };
  };
}
