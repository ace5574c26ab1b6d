import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface ExtendedSwitchProps {
  items: readonly [string, string];
  /** -1 selects neither. */
  selectedIndex?: number;
  /** Called for every tap, also on the selected half. */
  onSelect: (index: number) => void;
}

const HEIGHT = 24;

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', alignSelf: 'center', borderWidth: DIMENS.borderWidth, borderRadius: HEIGHT / 2 },
  segment: {
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    paddingHorizontal: DIMENS.paddingMedium,
    justifyContent: 'center',
  },
});

/** Two options side by side in one pill, one of them selected. */
export function ExtendedSwitch({ items, selectedIndex = -1, onSelect }: ExtendedSwitchProps) {
  const theme = useTheme();
  return (
    <View accessibilityRole="radiogroup" style={[styles.pill, { borderColor: theme[Color.Secondary] }]}>
      {items.map((item, index) => {
        const isSelected = index === selectedIndex;
        return (
          <Touchable
            accessibilityRole="radio"
            aria-checked={isSelected}
            hitSlop={12}
            key={item}
            onPress={() => onSelect(index)}
            style={[styles.segment, isSelected && { backgroundColor: theme[Color.Primary] }]}
          >
            <TextView color={isSelected ? Color.ContrastText : Color.Text3} type={TextType.Tag}>
              {item}
            </TextView>
          </Touchable>
        );
      })}
    </View>
  );
}
