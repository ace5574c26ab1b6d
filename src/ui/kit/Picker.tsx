import { Children, isValidElement, type ReactElement, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Color } from '@/names/colors';
import { EVENT_PICKER_OPTION_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { type Place, useAnchor } from './anchored';
import { Icon } from './Icon';
import { inputStyles, restingField } from './inputStyles';
import { TapAwayLayer } from './TapAwayLayer';
import { TextView } from './TextView';
import { Touchable } from './Touchable';
import { tracked } from './tracked';

type Value = string | number;

export interface PickerItemProps {
  label: string;
  value: Value;
}

/** An option as a child of the picker, instead of an entry of `data`. */
export const Item = (_props: PickerItemProps): null => null;

export interface PickerProps {
  /** The value of an entry is its position. */
  data?: readonly string[];
  selectedValue?: Value | null;
  onValueChange?: (value: Value, index: number) => void;
  title?: string;
  error?: string | null;
  /** "dialog" opens the list in the middle of the screen. */
  mode?: 'dropdown' | 'dialog';
  enabled?: boolean;
  /** Shown in the field while nothing is chosen. */
  prompt?: string;
  trackingData?: TrackingData;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

const ROW = DIMENS.actionableHeight;
const MOST_HEIGHT = 6 * ROW;

const styles = StyleSheet.create({
  pickerContainer: { borderRadius: DIMENS.borderRadius, marginTop: DIMENS.smallMargin },
  field: { flexDirection: 'row', alignItems: 'center', height: 42, paddingLeft: 6, paddingRight: DIMENS.padding },
  list: { position: 'absolute', borderRadius: DIMENS.radius8, borderWidth: DIMENS.borderWidth, overflow: 'hidden' },
  row: {
    minHeight: ROW,
    justifyContent: 'center',
    paddingHorizontal: DIMENS.padding,
    paddingVertical: DIMENS.mediumPadding,
  },
});

/** Focuses the chosen entry, so that the list opens there and the arrow keys start there. */
const focus = (row: View | null) => row?.focus();

const isItem = (child: ReactNode): child is ReactElement<PickerItemProps> =>
  isValidElement(child) && child.type === Item;

const itemsOf = ({ data, children }: PickerProps): PickerItemProps[] =>
  data
    ? data.map((label, value) => ({ label, value }))
    : Children.toArray(children)
        .filter(isItem)
        .map(({ props }) => props);

/** Below the field, or above it if there is not enough room. */
function listPlace(field: Place, rowsHeight: number, topEdge: number, bottomEdge: number) {
  const height = rowsHeight + 2;
  const below = field.y + field.height + DIMENS.smallMargin;
  const top = below + height > bottomEdge ? Math.max(topEdge, field.y - DIMENS.smallMargin - height) : below;
  return { top, left: field.x, width: field.width, height };
}

export function Picker(props: PickerProps) {
  const { data, selectedValue, onValueChange, title, error, mode = 'dropdown', enabled = true } = props;
  const { prompt = '', trackingData, style, testID } = props;
  const theme = useTheme();
  const window = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const { anchor, place, open, close } = useAnchor();
  const items = itemsOf(props);
  const chosen = items.find(({ value }) => value === selectedValue);
  // Known once the list is drawn, since long labels wrap.
  const [drawnHeight, setDrawnHeight] = useState(0);
  const rowsHeight = Math.min(Math.max(drawnHeight, items.length * ROW), MOST_HEIGHT);

  const choose = ({ value }: PickerItemProps, index: number) => {
    close();
    const selectedOption = data ? data[index] : `Option ${index}`;
    recordEvent(tracked(EVENT_PICKER_OPTION_CLICKED, { selectedOption, label: title }, trackingData));
    onValueChange?.(value, index);
  };

  const middle = {
    x: 24,
    y: (window.height - rowsHeight) / 2,
    width: window.width - 48,
    height: 0,
  };
  return (
    <View>
      {title ? <TextView type={TextType.Body3}>{title}</TextView> : null}
      <View ref={anchor} collapsable={false} style={[styles.pickerContainer, restingField(theme, enabled), style]}>
        <Touchable
          accessibilityLabel={[title, chosen?.label ?? prompt].filter(Boolean).join(', ')}
          accessibilityRole="combobox"
          aria-expanded={place !== null}
          disabled={!enabled}
          onPress={open}
          style={styles.field}
          testID={testID}
        >
          <TextView
            color={chosen ? Color.Text3 : Color.Text4}
            numberOfLines={1}
            style={{ flex: 1 }}
            type={TextType.Body}
          >
            {chosen?.label ?? prompt}
          </TextView>
          {enabled ? <Icon name="chevron-down" size={20} type="normal" /> : null}
        </Touchable>
      </View>
      {error ? (
        <TextView color={Color.Error} style={inputStyles.inputErrorText} type={TextType.Body3}>
          {error}
        </TextView>
      ) : null}
      {place ? (
        <TapAwayLayer onClose={close}>
          <ScrollView
            accessibilityRole="menu"
            onContentSizeChange={(_, height) => setDrawnHeight(height)}
            style={[
              styles.list,
              { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] },
              listPlace(mode === 'dialog' ? middle : place, rowsHeight, top, window.height - bottom),
            ]}
          >
            {items.map((item, index) => (
              <Touchable
                accessibilityRole="menuitem"
                aria-selected={item === chosen}
                key={item.value}
                onPress={() => choose(item, index)}
                ref={item === (chosen ?? items[0]) ? focus : undefined}
                style={[styles.row, item === chosen && { backgroundColor: theme[Color.BG27] }]}
              >
                <TextView color={item === chosen ? Color.Primary : Color.Text3} type={TextType.Body}>
                  {item.label}
                </TextView>
              </Touchable>
            ))}
          </ScrollView>
        </TapAwayLayer>
      ) : null}
    </View>
  );
}
