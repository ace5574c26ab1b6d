import { type ComponentProps, useEffect, useRef } from 'react';
import { usePinLookup } from '@/app/forms/useLookup';
import { states } from '@/names/lists';
import { PinCodeField } from '@/onboarding/personal/PinCodeField';
import { isPinCode, stateCodeOf } from '@/services/places';
import { Input, Picker } from '@/ui/kit';

interface PlaceForm {
  values: { readonly [field in 'pincode' | 'city' | 'state']: string };
  set(values: { city?: string; state?: string }): void;
}

/** These fields describe one place, so they must not be mixed with those of another one. */
export const PLACE = ['pincode', 'city', 'state'] as const;

const OTHERS = 'XX';

/** Empty for a state that the list lacks, so that the user chooses one. */
function stateOf(name: string): string {
  const code = stateCodeOf(name);
  return code === OTHERS ? '' : code;
}

/** Fills in city and state from the PIN code, unless the user has already entered them. */
export function usePlaceOf(form: PlaceForm) {
  const { pincode, city, state } = form.values;
  const place = usePinLookup(pincode);
  const found = place.is === 'found' ? place.found : undefined;
  useEffect(() => {
    if (!found) return;
    form.set({ ...(!city && { city: found.Districtname }), ...(!state && { state: stateOf(found.statename) }) });
  }, [found]);
  return place;
}

/** Whether an empty city can still be filled in from the PIN code, so that it is no error yet. */
export const isCityComing = (city: string, place: ReturnType<typeof usePinLookup>): boolean =>
  !city && place.is !== 'found';

type Field = Pick<ComponentProps<typeof Input>, 'value' | 'error' | 'onChangeText' | 'onBlur'>;

interface Props {
  place: ReturnType<typeof usePlaceOf>;
  fields: Record<'pincode' | 'city' | 'state', Field>;
}

const LABELS = states.map(({ label }) => label);

export function PlaceFields({ place, fields }: Props) {
  const { value: state, onChangeText: onState, error } = fields.state;
  /** The PIN code that city and state belong to. */
  const lastCompletePin = useRef(fields.pincode.value);
  if (isPinCode(fields.pincode.value ?? '')) lastCompletePin.current = fields.pincode.value;
  /** A new PIN code clears city and state at once: if the user leaves now, the old place must not stay with it. */
  const typePin = (pin: string) => {
    fields.pincode.onChangeText?.(pin);
    if (!isPinCode(pin) || pin === lastCompletePin.current) return;
    fields.city.onChangeText?.('');
    onState?.('');
  };
  return (
    <>
      <PinCodeField {...fields.pincode} onChangeText={typePin} place={place} />
      <Input {...fields.city} holds="name" label="City (As per your Address proof)" />
      <Picker
        data={LABELS}
        error={error}
        onValueChange={(_, index) => onState?.(states[index]?.value ?? '')}
        prompt="Choose your state"
        selectedValue={states.findIndex(({ value }) => value === state)}
        title="State (As per your Address proof)"
      />
    </>
  );
}
