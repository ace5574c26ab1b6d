import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TextView } from './TextView';
import { Touchable } from './Touchable';

export interface ChipProps {
  label: string;
  isSelected?: boolean;
  isSmall?: boolean;
  onPress?: () => void;
  trackingData?: TrackingData;
  style?: StyleProp<ViewStyle>;
}

const SMALL = { height: 20, borderRadius: 10, borderWidth: 1 };
const NORMAL = { height: 32, borderRadius: 16, borderWidth: 2 };

export function Chip({
  label,
  isSelected = false,
  isSmall = false,
  onPress,
  trackingData = { eventName: EVENT_BUTTON_CLICKED, extraInfo: { label } },
  style,
}: ChipProps) {
  const theme = useTheme();
  return (
    <Touchable aria-pressed={isSelected} hitSlop={8} onPress={() => onPress?.()} trackingData={trackingData}>
      <View
        style={[
          { alignItems: 'center', justifyContent: 'center', minWidth: 60 },
          isSmall ? SMALL : NORMAL,
          { borderColor: theme[isSelected ? Color.Primary : Color.Border1] },
          style,
        ]}
      >
        <TextView
          color={isSelected ? Color.CtaText2 : Color.Text3}
          type={isSmall ? TextType.Tag : isSelected ? TextType.Action : TextType.Body}
        >
          {label}
        </TextView>
      </View>
    </Touchable>
  );
}
