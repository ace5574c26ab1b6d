import type { StyleProp, ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_CHECKBOX_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { toast } from '@/platform/toast';
import { recordPress } from '@/services/analytics';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ChoiceRow } from './ChoiceRow';
import { Icon, type IconRole } from './Icon';
import { TextView } from './TextView';
import { tracked } from './tracked';
import { usePropState } from './usePropState';

export interface CheckBoxProps {
  value?: boolean;
  label?: string;
  onValueChange?: (value: boolean) => void;
  /** While it is set, the box cannot be ticked: a press shows this text as a toast. */
  disabledMessage?: string | null;
  /** Without it no press is recorded. */
  trackingData?: TrackingData;
  /** 2, 3 and 4 choose other looks. */
  type?: number;
  size?: number;
  underlineLabel?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Screen-reader label of a box without a visible label. */
  accessibilityLabel?: string;
  testID?: string;
}

interface Look {
  on: IconRole;
  off: IconRole;
  gap: number;
  text: TextType;
  color: ColorToken;
}

const LOOKS: Record<number, Look> = {
  2: { on: 'active', off: 'inactive-tab', gap: 14, text: TextType.Body, color: Color.Text1 },
  /** For an action that the user can take at once: the label is blue, ticked or not. */
  4: { on: 'active', off: 'inactive', gap: 8, text: TextType.Action, color: Color.Primary },
  3: { on: 'active-tab', off: 'inactive', gap: 8, text: TextType.Subtitle2, color: Color.Text3 },
};
const PLAIN: Look = { on: 'active', off: 'inactive', gap: 8, text: TextType.Subtitle2, color: Color.Text3 };

export function CheckBox({
  value = false,
  label,
  onValueChange,
  disabledMessage,
  trackingData,
  type = 0,
  size,
  underlineLabel = false,
  style,
  accessibilityLabel = label,
  testID,
}: CheckBoxProps) {
  const theme = useTheme();
  const [ticked, setTicked] = usePropState(value);
  const look = LOOKS[type] ?? PLAIN;

  const record = (fields: Record<string, unknown>) => {
    if (trackingData) recordPress(tracked(EVENT_CHECKBOX_CLICKED, fields, trackingData));
  };
  const press = () => {
    if (!ticked && disabledMessage) {
      toast.show({
        text: disabledMessage,
        backgroundColor: theme[Color.ConrastBG],
        bottomOffset: 100,
        duration: 4000,
      });
      record({ value: 'disabled', disabledMessage });
      return;
    }
    record({ value: !ticked });
    onValueChange?.(!ticked);
    setTicked(!ticked);
  };

  return (
    <ChoiceRow
      checked={ticked}
      label={accessibilityLabel}
      onPress={press}
      role="checkbox"
      style={style}
      testID={testID}
    >
      <Icon name={ticked ? 'checkbox-filled' : 'checkbox-blank'} size={size} type={ticked ? look.on : look.off} />
      {label ? (
        <TextView
          color={ticked ? Color.Primary : look.color}
          style={{
            marginLeft: look.gap,
            flexShrink: 1,
            textDecorationLine: underlineLabel ? 'underline' : 'none',
          }}
          type={look.text}
        >
          {label}
        </TextView>
      ) : null}
    </ChoiceRow>
  );
}
