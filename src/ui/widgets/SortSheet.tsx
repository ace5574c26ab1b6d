import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { BottomSheet, type SheetCloseReason } from '@/ui/kit/BottomSheet';
import { Button } from '@/ui/kit/Button';
import { Divider } from '@/ui/kit/Divider';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from './BottomSheetHeader';
import { StatusTag } from './StatusTag';

export interface SortOption {
  label: string;
  key: string;
  /** A tag after the label: "High to Low". */
  tag?: string;
}

export interface SortSheetProps {
  open: boolean;
  title: string;
  options: readonly SortOption[];
  /** Key of the current option; empty for none. */
  selected: string;
  onSelect: (key: string) => void;
  /** Adds a "Reset" button, which is enabled while an option is selected. */
  onReset?: () => void;
  /** Called without a reason for the close icon, which records its press itself. */
  onClose: (reason?: SheetCloseReason) => void;
  /** Draws a close icon beside the title. */
  isClosable?: boolean;
  /** Tracking fields of the close icon, beside its label and the title. */
  closeInfo?: Record<string, unknown>;
  /** Whether the sheet can be dragged away; by default only without a close icon. */
  closeOnDragDown?: boolean;
  /** Event of a choice; empty if the caller records it. */
  eventName?: string;
  trackingData?: TrackingData;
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
  head: { padding: DIMENS.padding, paddingBottom: DIMENS.mediumPadding },
  last: { paddingBottom: DIMENS.mediumPadding },
  texts: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  tag: { alignSelf: 'center' },
  foot: { padding: DIMENS.mediumMargin },
});

/** A sheet with the sort orders of a list. `onSelect` is called at once, and the caller then closes the sheet. */
export function SortSheet(props: SortSheetProps) {
  const {
    open,
    title,
    options,
    selected,
    onSelect,
    onReset,
    onClose,
    isClosable = false,
    closeInfo,
    trackingData,
  } = props;
  const { eventName = EVENT_MENU_ITEM_CLICKED, closeOnDragDown = !isClosable } = props;
  return (
    <BottomSheet
      closeOnDragDown={closeOnDragDown}
      onClose={onClose}
      open={open}
      updatesWhileClosing
      trackingData={trackingData}
    >
      {isClosable ? (
        <View style={styles.head}>
          <BottomSheetHeader
            extraTrackingInfo={closeInfo}
            onClose={() => onClose()}
            text={title}
            textType={TextType.Headline4}
          />
        </View>
      ) : (
        <>
          <TextView style={styles.title} type={TextType.Headline4}>
            {title}
          </TextView>
          <Divider />
        </>
      )}
      <View accessibilityRole="radiogroup" style={isClosable && styles.last}>
        {options.map(({ label, key, tag }) => {
          const isSelected = key === selected;
          return (
            <Touchable
              accessibilityRole="radio"
              aria-checked={isSelected}
              key={key}
              onPress={() => onSelect(key)}
              style={styles.option}
              trackingData={{
                eventName,
                extraInfo: { label: label + (tag ?? ''), header: isClosable ? title : undefined },
              }}
            >
              <View style={styles.texts}>
                <TextView
                  color={isSelected ? Color.CtaText2 : Color.Text1}
                  type={isSelected && isClosable ? TextType.Action : TextType.Body}
                >
                  {label}
                </TextView>
                {tag ? <StatusTag is={isSelected ? 'accent' : 'plain'} label={tag} style={styles.tag} /> : null}
              </View>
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
