import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { useRemainingInsets } from '@/ui/kit/safeArea';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { StarRow } from '@/ui/widgets/StarRow';

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 80,
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
    paddingHorizontal: DIMENS.padding,
    borderTopWidth: DIMENS.borderWidth,
    borderBottomWidth: DIMENS.borderWidth,
  },
  head: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  stars: { alignItems: 'center' },
});

interface RatingNudgeProps {
  stars: number;
  onRate: (stars: number) => void;
  onClose: () => void;
}

/** Asks for a rating at the bottom of any screen, without blocking it. */
export function RatingNudge({ stars, onRate, onClose }: RatingNudgeProps) {
  const theme = useTheme();
  const foot = useFootBar();
  // Above the tab bar. Screens without tabs have buttons there, which are no higher.
  const place = { bottom: DIMENS.tabBarHeight + useRemainingInsets().bottom };
  const colors = { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] };
  return (
    <View ref={foot} style={[styles.strip, place, colors]}>
      <View style={styles.head}>
        <TextView style={styles.text} type={TextType.Body}>
          How was your experience with VONTRA app?
        </TextView>
        <Touchable accessibilityLabel="Close" hitSlop={DIMENS.marginMedium} onPress={onClose}>
          <Icon name="close" size={18} />
        </Touchable>
      </View>
      <View style={styles.stars}>
        <StarRow onRate={onRate} size={25} stars={stars} />
      </View>
    </View>
  );
}
