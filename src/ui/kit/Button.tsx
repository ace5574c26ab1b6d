import { Color, type ColorToken } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import type { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ButtonFace, type ButtonLook, useTrackedStatus } from './ButtonFace';
import { Spinner } from './Spinner';
import { Touchable } from './Touchable';
import { tracked } from './tracked';
import { useIsSlow } from './useIsSlow';
import { stopWheels } from './useScrollRest';

/** The caller's `style` applies to the outer pressable and to the visible button inside it. */
export interface ButtonProps extends ButtonLook {
  /** Stretches across its parent; otherwise centred at its natural width. */
  block?: boolean;
  light?: boolean;
  labelColor?: ColorToken;
  font?: TextType;
  /** Ignores further taps and, unless that ends at once, shows a spinner beside the label. */
  isBusy?: boolean;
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
  isBusy = false,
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
  const disabled = Boolean(look.disabled) || isBusy;
  const isSlow = useIsSlow(isBusy);
  // A text button has no background: a label in `BG` would be invisible.
  const disabledLabel = mode === 'text' ? Color.Text4 : Color.BG;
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
        disabled={look.disabled || isSlow}
        disabledFill={theme[Color.InactiveCta1]}
        disabledLabel={disabledLabel}
        leftView={
          isSlow ? <Spinner color={disabledLabel} style={{ marginRight: DIMENS.mediumMargin }} /> : look.leftView
        }
        outlineWidth={1}
      />
    </Touchable>
  );
}
