import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { useTheme } from '@/ui/theme/ThemeContext';

interface PagePlace {
  count: number;
  page: number;
}

const DOT = 6;
const CHOSEN = 18;

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', gap: DOT },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2 },
});

const nameOf = ({ count, page }: PagePlace) => `Page ${page + 1} of ${count}`;

/**
 * Dots that show the current page of up to five. With six pages or more put a `PageNumber` into the screen's header.
 */
export function PagerDots({ style, ...place }: PagePlace & { style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  const [idle, chosen] = [theme[Color.ViewPagerIndicatorInactive], theme[Color.ViewPagerIndicatorActive]];
  return (
    <View accessibilityLabel={nameOf(place)} accessibilityRole="image" style={[styles.dots, style]}>
      {Array.from({ length: place.count }, (_, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the dots never change places
          key={index}
          style={[
            styles.dot,
            index === place.page ? { width: CHOSEN, backgroundColor: chosen } : { backgroundColor: idle },
          ]}
        />
      ))}
    </View>
  );
}

/** "2/7", for a header. */
export function PageNumber(place: PagePlace) {
  return (
    <TextView accessibilityLabel={nameOf(place)} type={TextType.Headline4}>
      {place.page + 1}
      <TextView type={TextType.Tag}>{`/${place.count}`}</TextView>
    </TextView>
  );
}
