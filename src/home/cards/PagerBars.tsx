import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center', marginTop: DIMENS.marginMedium },
  bar: { width: 16, height: 3, borderRadius: DIMENS.borderRadius },
});

/** The page indicator of a card that is a pager. */
export function PagerBars({ count, page }: { count: number; page: number }) {
  const theme = useTheme();
  const active = theme[Color.ViewPagerIndicatorActive];
  const inactive = theme[Color.ViewPagerIndicatorInactive];
  return (
    <View aria-hidden style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: bars have no id
        <View key={index} style={[styles.bar, { backgroundColor: index === page ? active : inactive }]} />
      ))}
    </View>
  );
}
