import { useEffect, useRef, useState } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { useForm } from '@/app/useForm';
import { getNomineeData } from './nomineeRecord';
import { changesBy, type FormValues, formValues } from './nomineeRules';

/** The form of one of the three nominees, filled with what is stored of them. */
export function useNomineeForm(user: GetUserDetailsQuery) {
  const [slot, setSlot] = useState(0);
  const storedOf = (nominee: number) => formValues(getNomineeData(user, nominee));
  const form = useForm(storedOf(0));
  const loaded = useRef<FormValues>(undefined);

  const take = (nominee: number, before?: FormValues) => {
    const stored = storedOf(nominee);
    form.set(changesBy(stored, form.typed, before));
    loaded.current = stored;
  };
  useEffect(() => take(slot, loaded.current), [user]);

  return {
    slot,
    form,
    open(nominee: number) {
      setSlot(nominee);
      take(nominee);
    },
  };
}
