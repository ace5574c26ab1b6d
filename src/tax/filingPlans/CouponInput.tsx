import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { TextEntry } from '@/ui/kit/TextEntry';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';

const MIN_LENGTH = 3;

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderRadius: DIMENS.radius8,
    paddingLeft: DIMENS.padding,
  },
  input: { flex: 1, height: '100%', outlineStyle: 'solid', outlineWidth: 0 },
  apply: { height: '100%', justifyContent: 'center', paddingHorizontal: DIMENS.padding },
  error: { marginTop: DIMENS.smallMargin },
});

interface CouponInputProps {
  value: string;
  onChangeText: (text: string) => void;
  /** The "Apply" button. */
  onRightPress: () => void;
  error: string;
  onFocus: () => void;
  onBlur: () => void;
}

export function CouponInput({ value, onRightPress, error, ...input }: CouponInputProps) {
  const theme = useTheme();
  const isOff = error !== '' || value.length < MIN_LENGTH;
  return (
    <View>
      <View
        style={[
          styles.field,
          { backgroundColor: theme[Color.InputBg], borderColor: theme[error ? Color.Error : Color.Border2] },
        ]}
      >
        <TextEntry
          {...input}
          accessibilityLabel="Coupon code"
          holds="coupon"
          placeholder="Enter code here"
          placeholderTextColor={theme[Color.Text4]}
          style={[styles.input, TEXT_STYLE[TextType.Body], { color: theme[Color.Text1] }]}
          value={value}
        />
        <Touchable aria-disabled={isOff} disabled={isOff} onPress={onRightPress} style={styles.apply}>
          <TextView color={error || !value ? Color.InactiveCta1 : Color.Primary} type={TextType.Action}>
            Apply
          </TextView>
        </Touchable>
      </View>
      {error ? (
        <TextView accessibilityLiveRegion="polite" color={Color.Error} style={styles.error} type={TextType.Tag}>
          {error}
        </TextView>
      ) : null}
    </View>
  );
}
