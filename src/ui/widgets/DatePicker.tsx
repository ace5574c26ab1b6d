import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { MONTH_TEXT_MAP } from '@/services/dates';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { changeDay, dayParts, daysIn } from './calendarDay';
import { SLOT, Wheel } from './Wheel';

export interface DatePickerProps {
  /** All dates are texts, "YYYY-MM-DD". */
  date: string;
  /** Called with the new date when a wheel stops. The caller passes it back as `date`. */
  onChange: (date: string) => void;
  min?: string;
  max?: string;
}

const MONTHS = Object.values(MONTH_TEXT_MAP).map((month) => month.slice(0, 3));
const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => String(from + index));

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row' },
  middle: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: '50%',
    height: SLOT,
    marginTop: -SLOT / 2,
    borderRadius: DIMENS.radius8,
    pointerEvents: 'none',
  },
});

/** Three wheels for day, month and year, for a sheet or a page. */
export function DatePicker({ date, onChange, min = '1900-01-01', max = '2100-12-31' }: DatePickerProps) {
  const theme = useTheme();
  const { year, month, day } = dayParts(date);
  const first = dayParts(min).year;
  // Two wheels may stop at once, before the caller has passed the first change back.
  const latest = useRef(date);
  latest.current = date;
  const change = (part: Parameters<typeof changeDay>[1]) => {
    latest.current = changeDay(latest.current, part, min, max);
    onChange(latest.current);
  };
  return (
    <View style={styles.wheels}>
      <View style={[styles.middle, { backgroundColor: theme[Color.BG2] }]} />
      <Wheel
        accessibilityLabel="Day"
        index={day - 1}
        items={numbers(1, daysIn(year, month))}
        onIndex={(index) => change({ day: index + 1 })}
      />
      <Wheel
        accessibilityLabel="Month"
        index={month - 1}
        items={MONTHS}
        onIndex={(index) => change({ month: index + 1 })}
      />
      <Wheel
        accessibilityLabel="Year"
        index={year - first}
        items={numbers(first, dayParts(max).year)}
        onIndex={(index) => change({ year: first + index })}
      />
    </View>
  );
}
