import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { getFormattedDate } from '@/services/dates';
import { BottomSheet } from '@/ui/kit/BottomSheet';
import { Button } from '@/ui/kit/Button';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from './BottomSheetHeader';
import { dayParts } from './calendarDay';
import { DatePicker } from './DatePicker';

export interface DatePickerSheetProps {
  open: boolean;
  title: string;
  text?: string;
  /** All dates are texts, "YYYY-MM-DD". Without it nothing is chosen until the user turns a wheel. */
  date?: string | null;
  min?: string;
  max: string;
  /** Where the wheels start while nothing is chosen; `max` by default. */
  start?: string;
  /** Called with the chosen date, or undefined if there is none. The caller then sets `open` to false. */
  onConfirm: (date: string | undefined) => void;
  onClose: () => void;
  trackingData?: TrackingData;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.margin },
  button: { margin: 0 },
});

/** "4 Nov 1993". The date is built in local time, so that the time zone does not change the day. */
function shown(date: string | undefined): string {
  if (!date) return '--';
  const { year, month, day } = dayParts(date);
  return getFormattedDate(new Date(year, month - 1, day));
}

/** A sheet that asks for a date. */
export function DatePickerSheet({
  open,
  title,
  text,
  date,
  min,
  max,
  start = max,
  onConfirm,
  onClose,
  trackingData,
}: DatePickerSheetProps) {
  // The date to which the user has turned the wheels. A `date` that arrives later does not replace it.
  const [turnedTo, setTurnedTo] = useState<string>();
  useEffect(() => {
    if (open) setTurnedTo(undefined);
  }, [open]);
  const chosen = turnedTo ?? (date || undefined);
  return (
    <BottomSheet
      closeOnDragDown
      onClose={(reason) => {
        if (reason === 'user') onClose();
      }}
      open={open}
      trackingData={trackingData}
    >
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text={title} textType={TextType.Headline4} />
        {text ? (
          <TextView color={Color.Text2} type={TextType.Body}>
            {text}
          </TextView>
        ) : null}
        <DatePicker date={chosen ?? start} max={max} min={min} onChange={setTurnedTo} />
        <Button
          label={`Confirm - ${shown(chosen)}`}
          onPress={() => onConfirm(chosen)}
          style={styles.button}
          trackingData={{
            extraInfo: { label: 'Confirm', header: title, value: chosen ?? '', ...trackingData?.extraInfo },
          }}
        />
      </View>
    </BottomSheet>
  );
}
