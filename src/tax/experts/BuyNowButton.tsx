import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  button: {
    height: DIMENS.buttonHeight,
    paddingHorizontal: DIMENS.largePadding,
    borderRadius: DIMENS.borderRadius,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

interface BuyNowButtonProps {
  onPress: () => void;
  /** Analytics data about the plan. */
  about?: Record<string, unknown>;
  style?: StyleProp<ViewStyle>;
}

/** In a contrasting colour, to stand out from the coloured cards. */
export function BuyNowButton({ onPress, about, style }: BuyNowButtonProps) {
  const theme = useTheme();
  return (
    <Touchable
      onPress={onPress}
      style={[styles.button, { backgroundColor: theme[Color.ConrastBG] }, style]}
      trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { ...about, label: 'Buy Now' } }}
    >
      <TextView color={Color.ContrastText} type={TextType.Action}>
        Buy now
      </TextView>
    </Touchable>
  );
}
