import { ActivityIndicator } from 'react-native';
import { Color } from '@/names/colors';
import { Button } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useDrawing, useExtraInfo, useLasting, useStyle, type WidgetProps } from './Draw';

const modes = { primary: 'contained', secondary: 'outlined', tertiary: 'text' } as const;

export function PushButton({ component }: WidgetProps<'Button'>) {
  const drawing = useDrawing();
  const theme = useTheme();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const isBusy = useLasting(component.isBusy);
  const { label, buttonType = 'primary', disabled = false, attributes } = component;
  const isSilent = attributes?.ignoreAnalytics === true || attributes?.trackPress === false;
  return (
    <Button
      disabled={disabled || isBusy}
      label={label}
      leftView={
        isBusy && (
          <ActivityIndicator color={theme[Color.BG]} size="small" style={{ marginRight: DIMENS.mediumMargin }} />
        )
      }
      mode={modes[buttonType]}
      onPress={() => void drawing.press(component)}
      style={[{ margin: 0 }, style]}
      trackingData={{ extraInfo }}
      trackPress={!isSilent}
    />
  );
}
