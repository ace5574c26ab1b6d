import { Color, type ColorToken } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import type { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ButtonFace, type ButtonLook, useTrackedStatus } from './ButtonFace';
import { Touchable } from './Touchable';
import { tracked } from './tracked';
import { stopWheels } from './useScrollRest';

/** The caller's `style` applies to the outer pressable and to the visible button inside it. */
export interface ButtonProps extends ButtonLook {
  /** Stretches across its parent; otherwise centred at its natural width. */
  block?: boolean;
  light?: boolean;
  labelColor?: ColorToken;
  font?: TextType;
  onPress?: () => void;
  trackingData?: TrackingData;
  trackPress?: boolean;
  /** Records each change between enabled and disabled. */
  trackCTAStatus?: boolean;
  reportToClevertap?: boolean;
  darkBackground?: boolean;
  testID?: string;
  /** Screen-reader label, for a button whose visible label is clear only from its position. */
  accessibilityLabel?: string;
}

export function Button({
  block = true,
  onPress,
  trackingData,
  trackPress = true,
  trackCTAStatus = false,
  reportToClevertap = true,
  darkBackground = false,
  testID,
  accessibilityLabel,
  ...look
}: ButtonProps) {
  const theme = useTheme();
  const { label = '', mode, style } = look;
  const disabled = Boolean(look.disabled);
  useTrackedStatus(disabled, trackCTAStatus, label, trackingData);
  const press = {
    ...tracked(trackingData?.eventName ?? EVENT_BUTTON_CLICKED, { label }, trackingData),
    metabaseData: trackingData?.metabaseData,
  };
  return (
    <Touchable
      accessibilityLabel={accessibilityLabel ?? (label || undefined)}
      aria-disabled={disabled}
      darkBackground={darkBackground}
      disabled={disabled}
      onPress={() => onPress?.()}
      onTouchStart={stopWheels}
      reportToClevertap={reportToClevertap}
      style={[{ margin: DIMENS.mediumMargin, alignSelf: block ? 'auto' : 'center' }, style]}
      testID={testID}
      trackingData={trackPress ? press : undefined}
    >
      <ButtonFace
        {...look}
        disabled={disabled}
        disabledFill={theme[Color.InactiveCta1]}
        // A text button has no background: a label in `BG` would be invisible.
        disabledLabel={mode === 'text' ? Color.Text4 : Color.BG}
        outlineWidth={1}
      />
    </Touchable>
  );
}
