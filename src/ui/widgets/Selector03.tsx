import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { tracked } from '@/ui/kit/tracked';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface SelectionItem03Props {
  name: string;
  isSelected: boolean;
  onPress: () => void;
  block?: boolean;
  minWidth?: number;
  extraInfo?: Record<string, unknown>;
}

export interface Selector03Props {
  /** Unique texts, two or three. */
  items: readonly string[];
  selecteIndex: number;
  onSelect: (index: number) => void;
  /** The items share the row's width. */
  block?: boolean;
  extraInfo?: Record<string, unknown>;
}

const HEIGHT = 40;
const PILL = 28;

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    borderWidth: DIMENS.borderWidth,
    paddingHorizontal: (HEIGHT - PILL) / 2 - DIMENS.borderWidth,
  },
  natural: { alignSelf: 'flex-start' },
  pill: {
    height: PILL,
    borderRadius: DIMENS.radius40,
    paddingHorizontal: DIMENS.padding,
    alignItems: 'center',
    justifyContent: 'center',
  },
  block: { flex: 1, paddingHorizontal: DIMENS.smallPadding },
});

function SelectionItem03({ name, isSelected, onPress, block, minWidth, extraInfo }: SelectionItem03Props) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      hitSlop={{ top: 10, bottom: 10 }}
      onPress={onPress}
      style={[styles.pill, { minWidth }, block && styles.block, isSelected && { backgroundColor: theme[Color.BG] }]}
      trackingData={tracked(EVENT_SELECTOR_CLICKED, { label: name }, { extraInfo })}
    >
      <TextView color={isSelected ? Color.Primary : Color.Text3} numberOfLines={1} type={TextType.Action}>
        {name}
      </TextView>
    </Touchable>
  );
}

/** Switches between two or three views of the same thing, side by side in one pill. */
export function Selector03({ items, selecteIndex, onSelect, block = false, extraInfo }: Selector03Props) {
  const theme = useTheme();
  return (
    <View
      accessibilityRole="radiogroup"
      style={[
        styles.frame,
        !block && styles.natural,
        { borderColor: theme[Color.Border1], backgroundColor: theme[Color.BG2] },
      ]}
    >
      {items.map((item, index) => (
        <SelectionItem03
          block={block}
          extraInfo={extraInfo}
          isSelected={index === selecteIndex}
          key={item}
          name={item}
          onPress={() => onSelect(index)}
        />
      ))}
    </View>
  );
}
