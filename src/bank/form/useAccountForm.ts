import { useEffect, useRef, useState } from 'react';
import { type Problem, useForm } from '@/app/forms/useForm';
import { type Lookup, lookupProblem, useIfscLookup } from '@/app/forms/useLookup';
import { useSameFunction } from '@/app/useSameFunction';
import { afterPressRelease } from '@/platform/pressRelease';
import type { Branch } from '@/services/places';
import { type AccountRecord, type ChosenBranch, savedBranch } from './accountRecord';

export type AccountField = 'name' | 'accountNo' | 'confirmation' | 'ifsc';

export interface AccountFormOptions {
  /** What the form starts with; a newer answer fills in what the user has not touched. */
  saved?: AccountRecord | null;
  /** The user's name as it is known; null where the form does not ask for it. */
  savedName?: string | null;
  nameProblem?: (name: string) => Problem;
  accountProblem: (accountNo: string) => Problem;
  texts: { mismatch: string; ifsc: string; missing?: string };
  /** Says that a code is too short while it is still being typed. */
  tellsEarly?: boolean;
  /** Hears how each look-up of a typed code has ended. */
  onLookup: (lookup: Lookup<Branch>, ifsc: string) => void;
  onInvalid: (field: AccountField, message: string, value: string) => void;
}

const asChosen = ({ BANK, BRANCH, IFSC, CITY }: Branch): ChosenBranch => ({
  bank: BANK,
  branch: BRANCH,
  ifsc: IFSC,
  city: CITY,
});

/**
 * A bank account as it is typed: its number twice, and the branch, which follows from the code, from the bank search
 * or from the saved account.
 */
export function useAccountForm(options: AccountFormOptions) {
  const { saved, savedName, texts } = options;
  const form = useForm<AccountField>({ name: '', accountNo: '', confirmation: '', ifsc: '' });
  const { values } = form;
  /** The one that this form has looked up last, or had searched. */
  const [found, setFound] = useState<ChosenBranch>();
  const known = [found, savedBranch(saved)].find((branch) => branch?.ifsc === values.ifsc);
  const lookup = useIfscLookup(known ? '' : values.ifsc);
  const branch = known ?? (lookup.is === 'found' ? asChosen(lookup.found) : undefined);

  // Number and branch are one answer: a saved one never stands beside a typed one.
  const filled = useRef({ accountNo: '', ifsc: '' });
  useEffect(() => {
    const { accountNo, ifscCode } = saved ?? {};
    const { current: before } = filled;
    const isUntouched =
      values.ifsc === before.ifsc &&
      [values.accountNo, values.confirmation].every((number) => number === before.accountNo);
    if (isUntouched && (accountNo || ifscCode)) {
      filled.current = { accountNo: accountNo ?? '', ifsc: ifscCode ?? '' };
      form.fill({ accountNo, confirmation: accountNo, ifsc: ifscCode });
    }
    form.fill({ name: savedName });
  }, [saved, savedName]);

  /** More than what the form was filled with. */
  const isTyped =
    values.ifsc !== filled.current.ifsc ||
    [values.accountNo, values.confirmation].some((number) => number !== filled.current.accountNo);

  const takeBranch = (next: ChosenBranch) => {
    setFound(next);
    // Only what differs is set: a saved code must not count as the user's own choice.
    if (next.ifsc !== values.ifsc) form.set({ ifsc: next.ifsc });
  };
  useEffect(() => {
    if (lookup.is === 'incomplete' || lookup.is === 'looking') return;
    // As the register writes it: in capitals.
    if (branch) takeBranch(branch);
    options.onLookup(lookup, values.ifsc);
  }, [lookup.is]);

  const { fields, isValid } = form.check(
    {
      name: (name) => (name === savedName && name ? undefined : options.nameProblem?.(name)),
      accountNo: options.accountProblem,
      confirmation: (again, { accountNo }) => {
        if (!again) return texts.missing ?? texts.mismatch;
        return again === accountNo ? undefined : texts.mismatch;
      },
      ifsc: () => (branch ? undefined : lookupProblem(lookup, { incomplete: texts.ifsc, unknown: texts.ifsc })),
    },
    options.onInvalid,
  );

  const [leftIfsc, setLeftIfsc] = useState<string>();
  const isTypingIfsc = lookup.is === 'incomplete' && leftIfsc !== values.ifsc && !options.tellsEarly;
  return {
    values,
    branch,
    /** The number that the form was last filled with; what was typed over it is to take its place. */
    replaces: filled.current.accountNo,
    isValid,
    isTyped,
    /** What was not typed here may have been changed on another device. */
    nameWith: (known: string | null | undefined) => form.valuesWith({ name: known }).name,
    refuse: form.refuse,
    /** For the search that was opened from this form. */
    takeBranch: useSameFunction(takeBranch),
    fields: {
      ...fields,
      accountNo: {
        ...fields.accountNo,
        // A number that no longer fits the second one says so there at once.
        onChangeText: (accountNo: string) =>
          form.set(values.confirmation ? { accountNo, confirmation: values.confirmation } : { accountNo }),
      },
      ifsc: {
        ...fields.ifsc,
        error: isTypingIfsc ? undefined : fields.ifsc.error,
        onBlur() {
          afterPressRelease(() => setLeftIfsc(values.ifsc));
          fields.ifsc.onBlur();
        },
      },
    },
    retryIfsc: lookup.is === 'failed' ? lookup.retry : undefined,
    isConfirmed: values.accountNo !== '' && values.accountNo === values.confirmation,
  };
}

export type AccountForm = ReturnType<typeof useAccountForm>;
