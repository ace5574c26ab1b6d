import { useEffect, useRef, useState } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { useForm } from '@/app/useForm';
import { getNomineeData } from './nomineeRecord';
import { changesBy, type FormValues, filledFields, formValues } from './nomineeRules';

/** The form of one of the three nominees, filled with what is stored of them. */
export function useNomineeForm(user: GetUserDetailsQuery) {
  const [slot, setSlot] = useState(0);
  const storedOf = (nominee: number) => formValues(getNomineeData(user, nominee));
  const form = useForm(storedOf(0));
  const loaded = useRef<FormValues>(undefined);

  /** What is stored says at once what is wrong with it; what is still empty waits for the user. */
  const open = (nominee: number) => {
    const stored = storedOf(nominee);
    form.restart(stored);
    form.judge(...filledFields(stored));
    loaded.current = stored;
    setSlot(nominee);
  };
  useEffect(() => {
    if (!loaded.current) return open(slot);
    const stored = storedOf(slot);
    form.set(changesBy(stored, form.typed, loaded.current));
    loaded.current = stored;
  }, [user]);

  return { slot, form, open };
}
