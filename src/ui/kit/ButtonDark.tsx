import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ButtonFace, type ButtonLook, useTrackedStatus } from './ButtonFace';
import { Touchable } from './Touchable';
import { tracked } from './tracked';

export interface ButtonDarkProps extends ButtonLook {
  /** The background behind the button; it decides the colour of a disabled button. */
  type?: 'light' | 'dark';
  block?: boolean;
  onPress?: () => void;
  trackingData?: TrackingData;
  trackCTAStatus?: boolean;
}

/** The button of the dark sign-in screens. Its margin can be pressed, too. */
export function ButtonDark({
  type = 'light',
  block = true,
  onPress,
  trackingData,
  trackCTAStatus = false,
  ...look
}: ButtonDarkProps) {
  const theme = useTheme();
  const { label = '' } = look;
  const disabled = Boolean(look.disabled);
  useTrackedStatus(disabled, trackCTAStatus, label, trackingData);
  return (
    <Touchable
      accessibilityLabel={label || undefined}
      aria-disabled={disabled}
      darkBackground
      disabled={disabled}
      onPress={() => onPress?.()}
      trackingData={{
        ...tracked(EVENT_BUTTON_CLICKED, { label }, trackingData),
        metabaseData: trackingData?.metabaseData,
      }}
    >
      <View style={{ margin: DIMENS.mediumMargin, alignSelf: block ? 'auto' : 'center' }}>
        <ButtonFace
          {...look}
          disabled={disabled}
          disabledFill={type === 'dark' ? '#2C323C' : theme[Color.Disabled]}
          disabledLabel={Color.Text3}
          outlineWidth={2}
        />
      </View>
    </Touchable>
  );
}
