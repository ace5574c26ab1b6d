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

/** One answer: none of these stands beside another place's. */
export const PLACE = ['pincode', 'city', 'state'] as const;

const OTHERS = 'XX';

/** A place that the list does not hold leaves the choice to the user. */
function stateOf(name: string): string {
  const code = stateCodeOf(name);
  return code === OTHERS ? '' : code;
}

/** City and state follow from the PIN code, but for what the user has written there since it was typed. */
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

/** A city that is still to come with its PIN code is not missing. */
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
  const settled = useRef(fields.pincode.value);
  if (isPinCode(fields.pincode.value ?? '')) settled.current = fields.pincode.value;
  /** They go with it at once: whoever leaves before the new place is known would find them beside the new code. */
  const typePin = (pin: string) => {
    fields.pincode.onChangeText?.(pin);
    if (!isPinCode(pin) || pin === settled.current) return;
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
