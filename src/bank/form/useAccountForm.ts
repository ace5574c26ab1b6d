import { useEffect, useRef, useState } from 'react';
import { type Problem, useForm } from '@/app/forms/useForm';
import { type Lookup, lookupProblem, useIfscLookup } from '@/app/forms/useLookup';
import { useStableCallback } from '@/app/useStableCallback';
import { afterPressRelease } from '@/platform/pressRelease';
import type { Branch } from '@/services/places';
import { type AccountRecord, type ChosenBranch, savedBranch } from './accountRecord';

export type AccountField = 'name' | 'accountNo' | 'confirmation' | 'ifsc';

export interface AccountFormOptions {
  /** The stored account that the form starts with. A newer one fills in what the user has not changed. */
  saved?: AccountRecord | null;
  /** The user's stored name; null if the form does not ask for it. */
  savedName?: string | null;
  nameProblem?: (name: string) => Problem;
  accountProblem: (accountNo: string) => Problem;
  texts: { mismatch: string; ifsc: string; missing?: string };
  /** Shows that an IFSC is too short while it is still being typed. */
  tellsEarly?: boolean;
  /** Called with the result of each look-up of a typed IFSC. */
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
 * The form of a bank account: its number twice, and its branch, from the IFSC, the bank search or the stored account.
 */
export function useAccountForm(options: AccountFormOptions) {
  const { saved, savedName, texts } = options;
  const form = useForm<AccountField>({ name: '', accountNo: '', confirmation: '', ifsc: '' });
  const { values } = form;
  /** The last branch that was looked up, or chosen in the bank search. */
  const [found, setFound] = useState<ChosenBranch>();
  const knownBranch = [found, savedBranch(saved)].find((branch) => branch?.ifsc === values.ifsc);
  const lookup = useIfscLookup(knownBranch ? '' : values.ifsc);
  const branch = knownBranch ?? (lookup.is === 'found' ? asChosen(lookup.found) : undefined);

  // Number and branch belong together: a stored one must not be combined with a typed one.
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

  /** Whether the user has changed what the form was filled with. */
  const isTyped =
    values.ifsc !== filled.current.ifsc ||
    [values.accountNo, values.confirmation].some((number) => number !== filled.current.accountNo);

  const takeBranch = (next: ChosenBranch) => {
    setFound(next);
    // Set only if it differs, so that a stored IFSC does not count as the user's change.
    if (next.ifsc !== values.ifsc) form.set({ ifsc: next.ifsc });
  };
  useEffect(() => {
    if (lookup.is === 'incomplete' || lookup.is === 'looking') return;
    // Replaces the typed IFSC by that of the register, in capitals.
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
    /** The number that the form was last filled with, which the typed one is to replace. */
    replaces: filled.current.accountNo,
    isValid,
    isTyped,
    /** The name to save. If the user has not changed it, that is the newest stored one. */
    nameWith: (known: string | null | undefined) => form.valuesWith({ name: known }).name,
    refuse: form.refuse,
    /** For the search that was opened from this form. */
    takeBranch: useStableCallback(takeBranch),
    fields: {
      ...fields,
      accountNo: {
        ...fields.accountNo,
        // Marks the confirmation as changed, too, so that a mismatch shows there at once.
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
    isFindingBranch: lookup.is === 'looking',
    retryIfsc: lookup.is === 'failed' ? lookup.retry : undefined,
    isConfirmed: values.accountNo !== '' && values.accountNo === values.confirmation,
  };
}

export type AccountForm = ReturnType<typeof useAccountForm>;
