import { useEffect, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { type Branch, findBranch, findPinCode, isIfsc, isPinCode } from '@/services/places';
import type { Problem } from './useForm';

/**
 * The state of looking up the code in a field. Responses for earlier texts are ignored. "unknown": there is no such
 * code. "failed": the look-up did not work.
 */
export type Lookup<T> =
  | { is: 'incomplete' }
  | { is: 'looking' }
  | { is: 'found'; found: T }
  | { is: 'unknown' }
  | { is: 'failed'; retry: () => void };

const INCOMPLETE = { is: 'incomplete' } as const;
const LOOKING = { is: 'looking' } as const;

/** Looks up a code once it is complete. `find` returns undefined if the code does not exist. */
export function useLookup<T>(
  code: string,
  isComplete: boolean,
  find: (code: string) => Promise<T | undefined>,
): Lookup<T> {
  const [answer, setAnswer] = useState<{ code: string; lookup: Lookup<T> }>();
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    if (!isComplete) return undefined;
    let isNewest = true;
    const settle = (lookup: Lookup<T>) => isNewest && setAnswer({ code, lookup });
    const retry = () => {
      setAnswer(undefined);
      setAttempt((before) => before + 1);
    };
    find(code).then(
      (found) => settle(found ? { is: 'found', found } : { is: 'unknown' }),
      () => settle({ is: 'failed', retry }),
    );
    return () => {
      isNewest = false;
      setAnswer(undefined);
    };
  }, [code, isComplete, attempt]);

  const lookup = answer?.code === code ? answer.lookup : LOOKING;
  const hasFailed = isComplete && lookup.is === 'failed';
  usePollWhile(hasFailed);
  useOnReturn(async (wasAway) => {
    if (!hasFailed) return;
    if (wasAway) return lookup.retry();
    // An automatic retry that fails again must not flicker: only a success is shown.
    const found = await find(code);
    const settled: Lookup<T> = found ? { is: 'found', found } : { is: 'unknown' };
    setAnswer((before) => (before?.lookup === lookup ? { code, lookup: settled } : before));
  });
  return isComplete ? lookup : INCOMPLETE;
}

/** The place of a PIN code. `stateCodeOf` gives the server's code for its state. */
export const usePinLookup = (pin: string) => useLookup(pin, isPinCode(pin), findPinCode);

/** The branch of an IFSC, typed in either case. */
export const useIfscLookup = (ifsc: string): Lookup<Branch> => useLookup(ifsc, isIfsc(ifsc), findBranch);

const FAILED = 'We could not check this code. Please try again.';

/** For a form's rules: the message for a look-up. While it is running there is no message, but the form isn't valid. */
export function lookupProblem(lookup: Lookup<unknown>, texts: { incomplete: string; unknown: string }): Problem {
  switch (lookup.is) {
    case 'found':
      return undefined;
    case 'looking':
      return true;
    case 'failed':
      return FAILED;
    default:
      return texts[lookup.is];
  }
}
