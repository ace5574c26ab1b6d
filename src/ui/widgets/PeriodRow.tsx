import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface PeriodRowProps<Period extends string> {
  periods: readonly Period[];
  selected: Period | undefined;
  /** A greyed-out period can still be pressed; the caller then says why it is not available. */
  isPale?: (period: Period) => boolean;
  onPress: (period: Period) => void;
  /** Marks the selected period by an outline instead of a tinted background. */
  isOutlined?: boolean;
  /** False if the caller records the press itself. */
  shouldRecordEvent?: boolean;
}

export const PERIOD_HEIGHT = 32;

const styles = StyleSheet.create({
  periods: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: DIMENS.mediumMargin },
  period: {
    minWidth: 40,
    height: PERIOD_HEIGHT,
    paddingHorizontal: DIMENS.mediumMargin,
    borderRadius: DIMENS.radius16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  outlined: { borderWidth: DIMENS.borderWidth },
});

/** The periods that a chart can show, one of them selected. */
export function PeriodRow<Period extends string>(props: PeriodRowProps<Period>) {
  const { periods, selected, isPale, onPress, isOutlined = false, shouldRecordEvent = true } = props;
  const theme = useTheme();
  const chosen = isOutlined
    ? [styles.outlined, { borderColor: theme[Color.Border13] }]
    : { backgroundColor: theme[Color.BG9] };
  return (
    <View accessibilityRole="radiogroup" style={styles.periods}>
      {periods.map((period) => {
        const isSelected = period === selected;
        const idle = isPale?.(period) ? Color.Border2 : Color.Text4;
        return (
          <Touchable
            accessibilityRole="radio"
            aria-checked={isSelected}
            hitSlop={8}
            key={period}
            onPress={() => onPress(period)}
            style={[styles.period, isSelected && chosen]}
            trackingData={
              shouldRecordEvent ? { eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: period } } : undefined
            }
          >
            <TextView color={isSelected ? Color.Primary : idle} type={isSelected ? TextType.Tag2 : TextType.Tag}>
              {period}
            </TextView>
          </Touchable>
        );
      })}
    </View>
  );
}
