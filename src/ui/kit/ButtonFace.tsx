import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_CTA_ACTIVATED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { DIMENS } from '@/ui/theme/dimens';
import { type Theme, useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { buttonStyles } from './buttonStyles';
import { Icon, type IconRole } from './Icon';
import { TextView } from './TextView';
import { tracked } from './tracked';

type Mode = 'contained' | 'outlined' | 'text';

/** Props that `Button` and `ButtonDark` share. */
export interface ButtonLook {
  label?: string;
  mode?: Mode;
  rounded?: boolean;
  small?: boolean;
  isHuge?: boolean;
  uppercase?: boolean;
  disabled?: boolean;
  leftIcon?: string;
  rightIcon?: string;
  leftView?: ReactNode;
  rightView?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

interface ButtonFaceProps extends ButtonLook {
  /** A light background, for the less important of two buttons. */
  light?: boolean;
  font?: TextType;
  labelColor?: ColorToken;
  disabledFill: string;
  disabledLabel: ColorToken;
  outlineWidth: number;
}

const ICON_SIZE = TEXT_STYLE.ACTION.fontSize + 2;
/** Line height in ems; with it a label of two lines fits into the button. */
const TIGHT_LINE = 1.3;

function shape({ rounded, small, isHuge }: ButtonLook) {
  const plain = small ? DIMENS.smallButtonHeight : DIMENS.buttonHeight;
  const pill = small ? DIMENS.smallRoundedButtonHeight : DIMENS.roundedButtonHeight;
  const height = isHuge && !small ? 56 : rounded ? pill : plain;
  return { height, borderRadius: isHuge ? 12 : rounded ? height / 2 : DIMENS.borderRadius };
}

/** Later entries override earlier ones. */
function fill(
  theme: Theme,
  { mode, rounded, disabled, light, disabledFill, outlineWidth }: ButtonFaceProps,
): ViewStyle {
  return {
    ...(rounded || mode === 'contained' ? { backgroundColor: theme[light ? Color.BG27 : Color.Primary] } : null),
    ...(mode === 'outlined'
      ? { backgroundColor: theme[Color.BG4], borderWidth: outlineWidth, borderColor: theme[Color.Border1] }
      : null),
    ...(disabled ? { backgroundColor: disabledFill } : null),
    ...(mode === 'text' ? { backgroundColor: 'transparent' } : null),
  };
}

export function ButtonFace(props: ButtonFaceProps) {
  const { label = '', mode = 'contained', disabled, light, uppercase, font = TextType.Action } = props;
  const { leftIcon, rightIcon, leftView, rightView, labelColor, disabledLabel, style } = props;
  const theme = useTheme();
  const isStrong = mode === 'contained' && !light;
  // `flex` applies to the pressable outside; here it would only change the height.
  const { flex: _, ...faceStyle } = StyleSheet.flatten(style) ?? {};
  const iconRole: IconRole = disabled ? 'inactive' : 'active';
  const iconColor = isStrong && !disabled ? Color.CtaText1 : undefined;
  const color = disabled ? disabledLabel : isStrong ? Color.CtaText1 : Color.CtaText2;
  return (
    <View
      style={[
        buttonStyles.btn,
        { paddingHorizontal: TEXT_STYLE.ACTION.fontSize },
        shape(props),
        fill(theme, { ...props, mode }),
        faceStyle,
      ]}
    >
      {leftView}
      {leftIcon ? (
        <View style={buttonStyles.leftIconContainer}>
          <Icon color={iconColor} name={leftIcon} size={ICON_SIZE} type="normal" />
        </View>
      ) : null}
      <TextView
        color={labelColor ?? color}
        style={{ textAlign: 'center', flexShrink: 1, lineHeight: Math.round(TEXT_STYLE[font].fontSize * TIGHT_LINE) }}
        type={font}
      >
        {uppercase ? label.toUpperCase() : label}
      </TextView>
      {rightIcon ? (
        <View style={buttonStyles.rightIconContainer}>
          <Icon color={iconColor} name={rightIcon} size={ICON_SIZE} type={iconRole} />
        </View>
      ) : null}
      {rightView}
    </View>
  );
}

/** Records each change between enabled and disabled, but not the initial state. */
export function useTrackedStatus(disabled: boolean, track: boolean, label: string, trackingData?: TrackingData) {
  const before = useRef(disabled);
  useEffect(() => {
    if (before.current === disabled) return;
    before.current = disabled;
    if (track) recordEvent(tracked(EVENT_CTA_ACTIVATED, { label, value: disabled ? 0 : 1 }, trackingData));
  });
}
