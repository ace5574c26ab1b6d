import { Button } from '@/ui/kit';
import { useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';

const modes = { primary: 'contained', secondary: 'outlined', tertiary: 'text' } as const;

export function ButtonWidget({ component }: WidgetProps<'Button'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const { label, buttonType = 'primary', disabled = false, attributes } = component;
  const isSilent = attributes?.ignoreAnalytics === true || attributes?.trackPress === false;
  return (
    <Button
      // After a tap that removes a row, this keeps the second tap of a double tap from pressing the button of the next
      // row.
      key={component.row?.fromEnd}
      disabled={disabled}
      isBusy={component.isBusy}
      label={label}
      mode={modes[buttonType]}
      onPress={() => void drawing.press(component)}
      style={[{ margin: 0 }, style]}
      trackingData={{ extraInfo }}
      trackPress={!isSilent}
    />
  );
}
