import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const GROUNDS: readonly ColorToken[] = [Color.BG27, Color.TagBG, Color.SuccessBG, Color.ErrorBG];
const STUB = 52;
const NOTCH = 16;
const HEIGHT = 88;

const styles = StyleSheet.create({
  ticket: { flexDirection: 'row', minHeight: HEIGHT, borderRadius: DIMENS.radius8, borderWidth: DIMENS.borderWidth },
  words: { flex: 1, padding: DIMENS.padding, gap: DIMENS.smallMargin },
  stub: { width: STUB, borderLeftWidth: 1, borderStyle: 'dashed', alignItems: 'center', justifyContent: 'center' },
  // The layout ignores the rotation, so the text needs a fixed width.
  turned: { width: HEIGHT, textAlign: 'center', transform: [{ rotate: '270deg' }] },
  notch: {
    position: 'absolute',
    right: STUB - NOTCH / 2,
    width: NOTCH,
    height: NOTCH,
    borderRadius: NOTCH / 2,
    borderWidth: DIMENS.borderWidth,
  },
  badge: { position: 'absolute', top: -10, right: -8 },
  mask: { position: 'absolute', right: STUB - NOTCH / 2 - 1, width: NOTCH + 2, height: NOTCH / 2 },
});

interface CouponProps {
  couponCode: string;
  couponSubtext?: string | null;
  /** Position in the list, which determines the colour. */
  index: number;
  selected: boolean;
  onPressCoupon: () => void;
}

/** A coupon that looks like a ticket with a stub. */
export function Coupon({ couponCode, couponSubtext, index, selected, onPressCoupon }: CouponProps) {
  const theme = useTheme();
  const ground = theme[GROUNDS[index % GROUNDS.length] ?? Color.BG27];
  const edge = selected ? theme[Color.Primary] : ground;
  const notch = (place: { top: number } | { bottom: number }) => (
    <>
      <View style={[styles.notch, place, { backgroundColor: theme[Color.BG], borderColor: edge }]} />
      {/* Hides the half of the notch that lies outside the ticket. */}
      <View style={[styles.mask, place, { backgroundColor: theme[Color.BG] }]} />
    </>
  );
  return (
    <Touchable
      accessibilityLabel={[couponCode, selected ? 'applied' : 'apply', couponSubtext].filter(Boolean).join(', ')}
      aria-pressed={selected}
      onPress={onPressCoupon}
      style={[styles.ticket, { backgroundColor: ground, borderColor: edge }]}
    >
      <View style={styles.words}>
        <TextView type={TextType.H3}>{couponCode}</TextView>
        <TextView color={Color.Text2} type={TextType.Tag}>
          {couponSubtext}
        </TextView>
      </View>
      <View style={[styles.stub, { borderLeftColor: theme[Color.Border2] }]}>
        <TextView color={selected ? Color.Text2 : Color.Primary} style={styles.turned} type={TextType.Tag2}>
          {selected ? 'APPLIED' : 'APPLY'}
        </TextView>
      </View>
      {notch({ top: -NOTCH / 2 })}
      {notch({ bottom: -NOTCH / 2 })}
      {selected ? (
        <View style={styles.badge}>
          <Icon color={Color.Primary} name="checkmark-circle-filled" size={20} />
        </View>
      ) : null}
    </Touchable>
  );
}
