import type { StyleProp, ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_RADIO_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { ChoiceRow } from './ChoiceRow';
import { Icon } from './Icon';
import { TextView } from './TextView';
import { usePropState } from './usePropState';

export interface RadioButtonProps {
  label?: string;
  value?: boolean;
  /** Called with false when the user presses the chosen button, which clears the choice. */
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function RadioButton({ label, value = false, onValueChange, disabled, style, testID }: RadioButtonProps) {
  const [selected, setSelected] = usePropState(value);
  const press = () => {
    onValueChange?.(!selected);
    recordEvent({ eventName: EVENT_RADIO_BUTTON_CLICKED, extraInfo: { label, selected: !selected } });
    setSelected(!selected);
  };
  return (
    <ChoiceRow
      checked={selected}
      disabled={disabled}
      label={label}
      onPress={press}
      role="radio"
      style={style}
      testID={testID}
    >
      <Icon name={selected ? 'radiobox-selected' : 'radiobox-blank'} type={selected ? 'active' : 'inactive'} />
      <TextView
        color={selected ? Color.Primary : Color.Text3}
        style={{ marginLeft: 8, flexShrink: 1 }}
        type={TextType.Subtitle2}
      >
        {label}
      </TextView>
    </ChoiceRow>
  );
}
