import { useEffect, useRef, useState } from 'react';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { useForm } from '@/app/forms/useForm';
import { useNavigation } from '@/app/navigation/useNavigation';
import { whenSessionEnds } from '@/services/sessionSpan';
import { getNomineeData, getNomineesList, slotOfNewcomer } from './nomineeRecord';
import { changesBy, FORM_FIELDS, type FormValues, filledFields, formValues, isSamePerson } from './nomineeRules';

/** The IDs that went out for new nominees, from whatever form. */
const sentIds = new Set<string>();
whenSessionEnds(() => sentIds.clear());

/** The form of one of the three nominees, filled with what is stored of them. */
export function useNomineeForm(user: GetUserDetailsQuery) {
  const navigation = useNavigation();
  const [slot, setSlot] = useState(0);
  const storedOf = (nominee: number) => formValues(getNomineeData(user, nominee));
  const form = useForm(storedOf(0));
  const loaded = useRef<FormValues>(undefined);
  /** The IDs that went out for a new nominee; nothing for one who was stored when the form was opened. */
  const sent = useRef<string[]>(undefined);

  /** What is stored says at once what is wrong with it; what is still empty waits for the user. */
  const open = (nominee: number) => {
    const stored = storedOf(nominee);
    form.restart(stored);
    form.judge(...filledFields(stored));
    loaded.current = stored;
    sent.current = stored.nomineeName ? undefined : [];
    setSlot(nominee);
  };
  const slotIn = (answer: GetUserDetailsQuery | null) => {
    if (!sent.current) return slot;
    // Whoever has left the wait for a nominee and types them anew, with a slip put right perhaps, means the same person.
    const earlier = getNomineesList(answer).find(
      (stored) => sentIds.has(stored.nomineeIdValue ?? '') && isSamePerson(formValues(stored), form.values),
    );
    return earlier?.sequenceNumber ?? slotOfNewcomer(answer, slot, sent.current);
  };

  useEffect(() => {
    const { current: before } = loaded;
    if (!before) return open(slot);
    // Nobody has asked for the first form: it is filled with whoever turns out to be stored there.
    if (slot === 0 && FORM_FIELDS.every((field) => form.typed[field] === before[field])) return open(slot);
    const place = slotIn(user);
    // Others have taken all places meanwhile: nothing that is stored is about whoever is typed here.
    if (place === undefined) return;
    setSlot(place);
    const stored = storedOf(place);
    const isSettled = user.userDetails?.entity?.hasUserInvested ?? false;
    // What is saved on a screen above is newer than what was typed here.
    form.set(changesBy(stored, form.typed, before, isSettled || !navigation.isFocused()));
    loaded.current = stored;
  }, [user]);

  return {
    slot,
    form,
    open,
    /**
     * To be taken at the press. Tells where the nominee of this form goes, and what is to stand there, once the record is
     * read anew: what was not typed here may have been changed on another device.
     */
    sending() {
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
