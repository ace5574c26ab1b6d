import { useState } from 'react';
import { useForm } from '@/app/forms/useForm';
import { lookupProblem, useIfscLookup, usePinLookup } from '@/app/forms/useLookup';
import { Button, Input, TextView } from '@/ui/kit';
import { Exhibit } from './Exhibit';

const PIN_TEXTS = { incomplete: 'Enter a valid pincode', unknown: 'Wrong pincode' };
const IFSC_TEXTS = {
  incomplete: 'Invalid IFSC code, kindly check',
  unknown: 'Invalid IFSC code, kindly check',
};

/** A form as features build it, with one rule for each field and two look-ups. */
export function Forms() {
  const form = useForm({ name: '', pin: '', ifsc: '' });
  const place = usePinLookup(form.values.pin);
  const branch = useIfscLookup(form.values.ifsc);
  const [saved, setSaved] = useState('');
  const { fields, isValid } = form.check({
    name: (name) => !name && 'Enter a valid name',
    pin: () => lookupProblem(place, PIN_TEXTS),
    ifsc: () => lookupProblem(branch, IFSC_TEXTS),
  });
  return (
    <Exhibit is="useForm, with the look-ups of a PIN code and an IFSC">
      <Input {...fields.name} holds="name" label="Name" />
      <Input {...fields.pin} holds="digits" label="PIN Code" maxLength={6} />
      <TextView testID="place">{place.is === 'found' ? place.found.Districtname : place.is}</TextView>
      <Input {...fields.ifsc} holds="code" label="IFSC Code" maxLength={11} />
      <TextView testID="branch">{branch.is === 'found' ? branch.found.BRANCH : branch.is}</TextView>
      <Button
        label="An answer comes"
        mode="outlined"
        onPress={() => form.fill({ name: 'Asha Menon', pin: '560034' })}
      />
      <Button disabled={!isValid} label="Save" onPress={() => setSaved(Object.values(form.values).join(', '))} />
      <Button
        label="The server refuses"
        mode="text"
        onPress={() => form.refuse({ name: ['Not the name on the PAN'] })}
      />
      <TextView testID="saved">{saved}</TextView>
    </Exhibit>
  );
}
