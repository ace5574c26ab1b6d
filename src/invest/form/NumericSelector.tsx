import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordPress } from '@/services/analytics';
import { TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface Props {
  /** Days of the month. */
  options: readonly number[];
  selectedIndex: number;
  onOptionSelected: (index: number) => void;
  extraTrackingInfo?: Record<string, unknown>;
  /** Records the choice as a press event. */
  isPress?: boolean;
  /** Style of the scrolling row. */
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginTop: DIMENS.margin, marginBottom: DIMENS.largeMargin },
  content: { flexGrow: 1, justifyContent: 'center' },
  day: {
    width: 40,
    height: 40,
    borderRadius: 20,
    marginHorizontal: DIMENS.marginMedium - DIMENS.smallMargin,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

export function NumericSelector({
  options,
  selectedIndex,
  onOptionSelected,
  extraTrackingInfo,
  isPress = false,
  style,
  contentStyle,
}: Props) {
  const theme = useTheme();
  const chosen = { backgroundColor: theme[Color.BG28] };
  const other = { backgroundColor: theme[Color.BG], borderWidth: 1, borderColor: theme[Color.Border15] };
  return (
    <ScrollView
      accessibilityRole="radiogroup"
      contentContainerStyle={[styles.content, contentStyle]}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.row, style]}
    >
      {options.map((option, index) => (
        <Touchable
          accessibilityLabel={String(option)}
          accessibilityRole="radio"
          aria-checked={index === selectedIndex}
          hitSlop={4}
          key={option}
          onPress={() => {
            onOptionSelected(index);
            const event = { eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label: option, ...extraTrackingInfo } };
            (isPress ? recordPress : recordEvent)(event);
          }}
          style={[styles.day, index === selectedIndex ? chosen : other]}
        >
          <TextView color={index === selectedIndex ? Color.CtaText1 : Color.Text2} type={TextType.Headline4}>
            {String(option).padStart(2, '0')}
          </TextView>
        </Touchable>
      ))}
    </ScrollView>
  );
}
