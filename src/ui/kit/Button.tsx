import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_CTA_ACTIVATED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { DIMENS } from '@/ui/theme/dimens';
import { type Theme, useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { buttonStyles } from './buttonStyles';
import { Icon, type IconRole } from './Icon';
import { TextView } from './TextView';
import { Touchable } from './Touchable';

type Mode = 'contained' | 'outlined' | 'text';

export interface ButtonProps {
  label?: string;
  mode?: Mode;
  rounded?: boolean;
  small?: boolean;
  isHuge?: boolean;
  /** Stretches across its parent; otherwise centred at its natural width. */
  block?: boolean;
  uppercase?: boolean;
  disabled?: boolean;
  leftIcon?: string;
  rightIcon?: string;
  leftView?: ReactNode;
  rightView?: ReactNode;
  labelColor?: ColorToken;
  font?: TextType;
  onPress?: () => void;
  /** Acts on the outer pressable and on the inner row. */
  style?: StyleProp<ViewStyle>;
  trackingData?: TrackingData;
  trackPress?: boolean;
  /** Records each change between enabled and disabled. */
  trackCTAStatus?: boolean;
  reportToClevertap?: boolean;
  darkBackground?: boolean;
  testID?: string;
}

const ICON_SIZE = TEXT_STYLE.ACTION.fontSize + 2;

function shape({ rounded, small, isHuge }: Pick<ButtonProps, 'rounded' | 'small' | 'isHuge'>) {
  const plain = small ? DIMENS.smallButtonHeight : DIMENS.buttonHeight;
  const pill = small ? DIMENS.smallRoundedButtonHeight : DIMENS.roundedButtonHeight;
  const height = isHuge && !small ? 56 : rounded ? pill : plain;
  return { height, borderRadius: isHuge ? 12 : rounded ? height / 2 : DIMENS.borderRadius };
}

function fill(theme: Theme, mode: Mode, rounded: boolean, disabled: boolean): ViewStyle {
  return {
    ...(rounded || mode === 'contained' ? { backgroundColor: theme[Color.Primary] } : null),
    ...(mode === 'outlined'
      ? { backgroundColor: theme[Color.BG4], borderWidth: 1, borderColor: theme[Color.Border1] }
      : null),
    ...(disabled ? { backgroundColor: theme[Color.InactiveCta1] } : null),
    ...(mode === 'text' ? { backgroundColor: 'transparent' } : null),
  };
}

/** A text button has no fill to stand out from, so its label fades instead of vanishing. */
function labelColorOf(mode: Mode, disabled: boolean): ColorToken {
  if (disabled) return mode === 'text' ? Color.Text4 : Color.BG;
  return mode === 'contained' ? Color.CtaText1 : Color.CtaText2;
}

const rightIconRole = (mode: Mode, disabled: boolean): IconRole =>
  disabled ? 'inactive' : mode === 'contained' ? 'contrast' : 'active';

function useTrackedStatus(disabled: boolean, track: boolean, extraInfo: Record<string, unknown>) {
  const before = useRef(disabled);
  useEffect(() => {
    if (before.current === disabled) return;
    before.current = disabled;
    if (!track) return;
    const { label, ...own } = extraInfo;
    recordEvent({ eventName: EVENT_CTA_ACTIVATED, extraInfo: { label, value: disabled ? 0 : 1, ...own } });
  });
}

export function Button({
  label = '',
  mode = 'contained',
  rounded = false,
  small = false,
  isHuge = false,
  block = true,
  uppercase = false,
  disabled = false,
  leftIcon,
  rightIcon,
  leftView,
  rightView,
  labelColor,
  font = TextType.Action,
  onPress,
  style,
  trackingData,
  trackPress = true,
  trackCTAStatus = false,
  reportToClevertap = true,
  darkBackground = false,
  testID,
}: ButtonProps) {
  const theme = useTheme();
  const extraInfo = { label, ...trackingData?.extraInfo };
  useTrackedStatus(disabled, trackCTAStatus, extraInfo);
  const record: TrackingData = {
    eventName: trackingData?.eventName ?? EVENT_BUTTON_CLICKED,
    extraInfo,
    metabaseData: trackingData?.metabaseData,
  };
  return (
    <Touchable
      accessibilityLabel={label || undefined}
      aria-disabled={disabled}
      darkBackground={darkBackground}
      disabled={disabled}
      onPress={() => onPress?.()}
      reportToClevertap={reportToClevertap}
      style={[{ margin: DIMENS.mediumMargin, alignSelf: block ? 'auto' : 'center' }, style]}
      testID={testID}
      trackingData={trackPress ? record : undefined}
    >
      <View
        style={[
          buttonStyles.btn,
          { paddingHorizontal: TEXT_STYLE.ACTION.fontSize },
          shape({ rounded, small, isHuge }),
          fill(theme, mode, rounded, disabled),
          style,
        ]}
      >
        {leftView}
        {leftIcon ? (
          <View style={buttonStyles.leftIconContainer}>
            <Icon name={leftIcon} size={ICON_SIZE} type={mode === 'contained' && !disabled ? 'contrast' : 'normal'} />
          </View>
        ) : null}
        <TextView color={labelColor ?? labelColorOf(mode, disabled)} style={{ textAlign: 'center' }} type={font}>
          {uppercase ? label.toUpperCase() : label}
        </TextView>
        {rightIcon ? (
          <View style={buttonStyles.rightIconContainer}>
            <Icon name={rightIcon} size={ICON_SIZE} type={rightIconRole(mode, disabled)} />
          </View>
        ) : null}
        {rightView}
      </View>
    </Touchable>
  );
}
