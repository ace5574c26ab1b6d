import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { tracked } from '@/ui/kit/tracked';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface SelectorProps {
  /** Unique texts, one for each segment. */
  items: readonly string[];
  /** -1 selects none. */
  selecteIndex?: number;
  onSelect?: (index: number) => void;
  /** The segments share the row's width. */
  block?: boolean;
  minWidthOfItem?: number;
  style?: StyleProp<ViewStyle>;
  trackingData?: TrackingData;
}

const HEIGHT = 40;
const LEFT_END = { borderLeftWidth: 1, borderTopLeftRadius: 20, borderBottomLeftRadius: 20 };
const RIGHT_END = { borderTopRightRadius: 20, borderBottomRightRadius: 20 };

/** Joined segments, one of them selected. */
export function Selector({
  items,
  selecteIndex = -1,
  onSelect,
  block = false,
  minWidthOfItem = 80,
  style,
  trackingData,
}: SelectorProps) {
  const theme = useTheme();
  const segment: ViewStyle = {
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: minWidthOfItem,
    borderColor: theme[Color.Border1],
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderRightWidth: 1,
    paddingHorizontal: 4,
  };
  return (
    <View accessibilityRole="radiogroup" style={[{ flexDirection: 'row', height: HEIGHT }, style]}>
      {items.map((item, index) => {
        const isSelected = index === selecteIndex;
        return (
          <Touchable
            accessibilityRole="radio"
            aria-checked={isSelected}
            key={item}
            onPress={() => onSelect?.(index)}
            style={[
              segment,
              block && { flex: 1 },
              index === 0 && LEFT_END,
              index === items.length - 1 && RIGHT_END,
              isSelected && { borderWidth: 1, backgroundColor: theme[Color.BG2] },
            ]}
            trackingData={tracked(EVENT_SELECTOR_CLICKED, { label: item }, trackingData)}
          >
            <TextView
              color={isSelected ? Color.CtaText2 : Color.Text3}
              style={{ textAlign: 'center' }}
              type={TextType.Tag}
            >
              {item}
            </TextView>
          </Touchable>
        );
      })}
    </View>
  );
}
