import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TILES_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { usePropState } from '@/ui/kit/usePropState';
import { useTheme } from '@/ui/theme/ThemeContext';
import { COLORS } from '@/ui/theme/themeConfig';

export interface SelectionTileProps {
  name: string;
  onPress?: () => void;
  /** Grows to fill the row. */
  block?: boolean;
  minWidth?: number;
  selected?: boolean;
}

export function SelectionTile({ name, onPress, block = false, minWidth, selected = false }: SelectionTileProps) {
  const theme = useTheme();
  const [isSelected, setSelected] = usePropState(selected);
  return (
    <Touchable
      aria-pressed={isSelected}
      onPress={() => {
        onPress?.();
        setSelected(!isSelected);
      }}
      style={[
        {
          height: 40,
          minWidth,
          margin: 4,
          paddingHorizontal: 12,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 4,
          borderWidth: 1,
          borderColor: COLORS.grey300,
        },
        block && { flex: 1 },
        isSelected && { borderColor: theme[Color.Primary], backgroundColor: theme[Color.BG2] },
      ]}
      trackingData={{
        eventName: EVENT_TILES_CLICKED,
        extraInfo: { label: 'issue', type: name, value: !isSelected },
      }}
    >
      <TextView color={isSelected ? Color.CtaText2 : Color.Text3} style={{ textAlign: 'center' }} type={TextType.Tag}>
        {name}
      </TextView>
    </Touchable>
  );
}

export interface SelectionTileGroupProps {
  items: readonly string[];
  selectedItems: readonly string[];
  /** The caller adds or removes the tapped item. */
  onSelect?: (item: string) => void;
  block?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Tiles of which any number may be chosen. */
export const SelectionTileGroup = ({ items, selectedItems, onSelect, block, style }: SelectionTileGroupProps) => (
  <View style={[{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' }, style]}>
    {items.map((item) => (
      <SelectionTile
        block={block}
        key={item}
        name={item}
        onPress={() => onSelect?.(item)}
        selected={selectedItems.includes(item)}
      />
    ))}
  </View>
);
