import { useEffect, useRef, useState } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { useForm } from '@/app/forms/useForm';
import { useNavigation } from '@/app/navigation/useNavigation';
import { whenSessionEnds } from '@/services/sessionSpan';
import { getNomineeData, getNomineesList, slotOfNewcomer } from './nomineeRecord';
import { changesBy, FORM_FIELDS, type FormValues, filledFields, formValues, isSamePerson } from './nomineeRules';

/** The ID numbers of all new nominees that were sent in this session, by any form. */
const sentIds = new Set<string>();
whenSessionEnds(() => sentIds.clear());

/** The form of one of the three nominees, filled with the stored values. */
export function useNomineeForm(user: GetUserDetailsQuery) {
  const navigation = useNavigation();
  const [slot, setSlot] = useState(0);
  const storedOf = (nominee: number) => formValues(getNomineeData(user, nominee));
  const form = useForm(storedOf(0));
  const loaded = useRef<FormValues>(undefined);
  /** The ID numbers that this form has sent for a new nominee; undefined if the nominee was stored before. */
  const sent = useRef<string[]>(undefined);

  /** Shows errors of stored values at once, but none for empty fields. */
  const open = (nominee: number) => {
    const stored = storedOf(nominee);
    form.restart(stored);
    form.showProblems(...filledFields(stored));
    loaded.current = stored;
    sent.current = stored.nomineeName ? undefined : [];
    setSlot(nominee);
  };
  const slotIn = (answer: GetUserDetailsQuery | null) => {
    if (!sent.current) return slot;
    // The user may have left while a new nominee was being saved, and enter the same person again.
    const earlier = getNomineesList(answer).find(
      (stored) => sentIds.has(stored.nomineeIdValue ?? '') && isSamePerson(formValues(stored), form.values),
    );
    return earlier?.sequenceNumber ?? slotOfNewcomer(answer, slot, sent.current);
  };

  useEffect(() => {
    const { current: before } = loaded;
    if (!before) return open(slot);
    // The first form opens by itself. Until the user types, it shows the nominee stored there.
    if (slot === 0 && FORM_FIELDS.every((field) => form.typed[field] === before[field])) return open(slot);
    const place = slotIn(user);
    // Other nominees have taken all slots meanwhile, so no stored record belongs to this form.
    if (place === undefined) return;
    setSlot(place);
    const stored = storedOf(place);
    const isSettled = user.userDetails?.entity?.hasUserInvested ?? false;
    // Values saved on a screen above this one are newer than those typed here.
    form.set(changesBy(stored, form.typed, before, isSettled || !navigation.isFocused()));
    loaded.current = stored;
  }, [user]);

  return {
    slot,
    form,
    open,
    /**
     * Call it when the user presses the button, and the returned function with the newly read record. That gives the
     * nominee's slot and the values to save: fields that were not changed here may have been changed on another device.
     */
    prepareSave() {
      const { current: before } = loaded;
      return (answer: GetUserDetailsQuery | null) => {
        const place = slotIn(answer);
        if (sent.current) sentIds.add(form.values.nomineeIdValue);
        sent.current?.push(form.values.nomineeIdValue);
        if (place === undefined) return undefined;
        const stored = formValues(getNomineeData(answer, place));
        return { place, values: { ...form.values, ...(before && changesBy(stored, form.typed, before, false)) } };
      };
    },
  };
}
