import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomSheet } from '@/ui/kit/BottomSheet';
import { Button } from '@/ui/kit/Button';
import { Divider } from '@/ui/kit/Divider';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';

export interface SortOption {
  label: string;
  key: string;
}

export interface SortSheetProps {
  open: boolean;
  title: string;
  options: readonly SortOption[];
  /** Key of the current option; empty for none. */
  selected: string;
  onSelect: (key: string) => void;
  /** Draws a "Reset" button, which works while an option is chosen. */
  onReset?: () => void;
  onClose: () => void;
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.marginMedium },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: DIMENS.actionableHeight,
    paddingHorizontal: DIMENS.margin,
  },
  foot: { padding: DIMENS.mediumMargin },
});

/** Asks for the order of a list. A choice is reported at once; the owner then closes the sheet. */
export function SortSheet({ open, title, options, selected, onSelect, onReset, onClose }: SortSheetProps) {
  return (
    <BottomSheet closeOnDragDown onClose={onClose} open={open}>
      <TextView style={styles.title} type={TextType.Headline4}>
        {title}
      </TextView>
      <Divider />
      <View accessibilityRole="radiogroup">
        {options.map(({ label, key }) => {
          const isSelected = key === selected;
          return (
            <Touchable
              accessibilityRole="radio"
              aria-checked={isSelected}
              key={key}
              onPress={() => onSelect(key)}
              style={styles.option}
              trackingData={{ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label } }}
            >
              <TextView color={isSelected ? Color.CtaText2 : Color.Text1} type={TextType.Body}>
                {label}
              </TextView>
              {isSelected ? <Icon name="check" size={18} type="active" /> : null}
            </Touchable>
          );
        })}
      </View>
      {onReset ? (
        <View style={styles.foot}>
          <Button disabled={!selected} label="Reset" mode="outlined" onPress={onReset} small />
        </View>
      ) : null}
    </BottomSheet>
  );
}
