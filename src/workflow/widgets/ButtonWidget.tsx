import { Color } from '@/names/colors';
import { Button, Spinner } from '@/ui/kit';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';
import { useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';

const modes = { primary: 'contained', secondary: 'outlined', tertiary: 'text' } as const;

export function ButtonWidget({ component }: WidgetProps<'Button'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const isBusy = useIsSlow(component.isBusy);
  const { label, buttonType = 'primary', disabled = false, attributes } = component;
  const isSilent = attributes?.ignoreAnalytics === true || attributes?.trackPress === false;
  return (
    <Button
      // After a tap that removes a row, this keeps the second tap of a double tap from pressing the button of the next
      // row.
      key={component.row?.fromEnd}
      disabled={disabled || isBusy}
      label={label}
      leftView={isBusy && <Spinner color={Color.BG} style={{ marginRight: DIMENS.mediumMargin }} />}
      mode={modes[buttonType]}
      onPress={() => void drawing.press(component)}
      style={[{ margin: 0 }, style]}
      trackingData={{ extraInfo }}
      trackPress={!isSilent}
    />
  );
}
