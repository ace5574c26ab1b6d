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
  /** All days are texts, "YYYY-MM-DD". Nothing is chosen before the first turn of a wheel unless one is given. */
  date?: string | null;
  min?: string;
  max: string;
  /** Where the wheels stand before anything is chosen; at `max` unless told otherwise. */
  start?: string;
  /** Told the chosen day, or none; the owner then takes `open` back. */
  onConfirm: (date: string | undefined) => void;
  onClose: () => void;
  trackingData?: TrackingData;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.margin },
  button: { margin: 0 },
});

/** "4 Nov 1993"; read as a day of this place, which no time zone moves. */
function shown(date: string | undefined): string {
  if (!date) return '--';
  const { year, month, day } = dayParts(date);
  return getFormattedDate(new Date(year, month - 1, day));
}

/** Asks for a day. */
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
  // A known day that comes late does not turn the wheels back.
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
