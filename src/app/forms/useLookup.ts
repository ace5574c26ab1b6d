import { useEffect, useState } from 'react';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { type Branch, findBranch, findPinCode, isIfsc, isPinCode } from '@/services/places';
import type { Problem } from './useForm';

/**
 * How far the look-up of a typed code is. It always speaks of the code as it stands: what an earlier one still answers
 * is dropped. "unknown": there is no such code. "failed": nobody could say.
 */
export type Lookup<T> =
  | { is: 'incomplete' }
  | { is: 'looking' }
  | { is: 'found'; found: T }
  | { is: 'unknown' }
  | { is: 'failed'; retry: () => void };

const INCOMPLETE = { is: 'incomplete' } as const;
const LOOKING = { is: 'looking' } as const;

/** Asks for a code once it is complete; `find` gives nothing for one that does not exist. */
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
    // Whoever has stayed sees nothing of a further try that fails.
    const found = await find(code);
    const settled: Lookup<T> = found ? { is: 'found', found } : { is: 'unknown' };
    setAnswer((before) => (before?.lookup === lookup ? { code, lookup: settled } : before));
  });
  return isComplete ? lookup : INCOMPLETE;
}

/** The place of a PIN code; `stateCodeOf` turns its state into the server's code. */
export const usePinLookup = (pin: string) => useLookup(pin, isPinCode(pin), findPinCode);

/** The branch of an IFSC, typed in either case. */
export const useIfscLookup = (ifsc: string): Lookup<Branch> => useLookup(ifsc, isIfsc(ifsc), findBranch);

const FAILED = 'We could not check this code. Please try again.';

/** For the rule of a form: what to say below the field. Nothing to say, but no go either, while it is being looked up. */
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
