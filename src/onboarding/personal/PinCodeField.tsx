import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import type { usePinLookup } from '@/app/forms/useLookup';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Input, Spinner, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';

type Field = Pick<
  ComponentProps<typeof Input>,
  'value' | 'error' | 'onChangeText' | 'onBlur' | 'onFocus' | 'editable' | 'placeholder' | 'trackingData'
>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: DIMENS.margin },
  half: { flex: 1 },
  // Aligned with the typed text.
  place: { flex: 1, paddingTop: DIMENS.largeMargin },
  busy: { alignSelf: 'flex-start' },
});

/** The messages of a PIN code, for `lookupProblem`. */
export const PIN_TEXTS = { incomplete: 'Invalid pincode', unknown: 'Enter a valid PIN code' };

/** A PIN code with the name of its place next to it. */
export function PinCodeField({ place, ...field }: Field & { place: ReturnType<typeof usePinLookup> }) {
  const isSlow = useIsSlow(place.is === 'looking');
  return (
    <View style={styles.row}>
      <View style={styles.half}>
        <Input {...field} holds="digits" label="PIN Code" maxLength={6} showPlaceholder textContentType="postalCode" />
      </View>
      <LiveRegion style={styles.place}>
        {isSlow ? <Spinner style={styles.busy} /> : null}
        {place.is === 'found' ? (
          <>
            <TextView type={TextType.Body}>{place.found.Districtname}</TextView>
            <TextView color={Color.Text3} type={TextType.Body3}>
              {place.found.statename}
            </TextView>
          </>
        ) : null}
        {place.is === 'failed' ? (
          <TextView accessibilityRole="button" color={Color.Primary} onPress={place.retry} type={TextType.Action}>
            Try again
          </TextView>
        ) : null}
      </LiveRegion>
    </View>
  );
}
