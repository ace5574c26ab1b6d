import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { useTheme } from '@/ui/theme/ThemeContext';
import { emptyComparison, useComparedFunds } from './compareList';

interface CompareButtonProps {
  /** The position on the screen. */
  style?: StyleProp<ViewStyle>;
  onCompareClicked: () => void;
}

const BADGE = 20;

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', borderRadius: 20 },
  open: { flexDirection: 'row', alignItems: 'center', padding: 12, paddingRight: 6, gap: 8 },
  badge: { width: BADGE, height: BADGE, borderRadius: BADGE / 2, alignItems: 'center', justifyContent: 'center' },
  count: { fontSize: 10, lineHeight: BADGE },
  word: { fontSize: 16, lineHeight: 20 },
  clear: { padding: 8, paddingLeft: 0 },
});

/** A floating button with the number of funds in the comparison cart. It is hidden while the cart is empty. */
export function CompareButton({ style, onCompareClicked }: CompareButtonProps) {
  const theme = useTheme();
  const foot = useFootBar();
  const { length } = useComparedFunds();
  if (length === 0) return null;
  return (
    <View ref={foot} style={[styles.bar, style, { backgroundColor: theme[Color.ConrastBG] }]}>
      <Touchable onPress={onCompareClicked} style={styles.open}>
        <View style={[styles.badge, { backgroundColor: theme[Color.Primary] }]}>
          <TextView color={Color.ContrastText} style={styles.count}>
            {length}
          </TextView>
        </View>
        <TextView color={Color.ContrastText} style={styles.word}>
          Compare
        </TextView>
      </Touchable>
      <Touchable
        accessibilityLabel="Clear comparison"
        onPress={emptyComparison}
        style={styles.clear}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Compare Cart Clear' } }}
      >
        <Icon color={Color.ContrastText} name="close" size={24} />
      </Touchable>
    </View>
  );
}
