import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center', marginTop: DIMENS.marginMedium },
  bar: { width: 16, height: 3, borderRadius: DIMENS.borderRadius },
});

/** Where the user is among the pages of a card. */
export function PagerBars({ count, page }: { count: number; page: number }) {
  const theme = useTheme();
  const active = theme[Color.ViewPagerIndicatorActive];
  const inactive = theme[Color.ViewPagerIndicatorInactive];
  return (
    <View aria-hidden style={styles.row}>
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
        <View key={place} style={[styles.bar, { backgroundColor: place === page ? active : inactive }]} />
      ))}
    </View>
  );
}
