import { StyleSheet, View } from 'react-native';
import { DynamicLinearLayout } from '@/infoScreens/DynamicLinearLayout';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import type { TipCard } from './types';

const styles = StyleSheet.create({
  sheet: { maxHeight: 600, flexShrink: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, padding: DIMENS.padding, paddingBottom: 0 },
  title: { flex: 1 },
  list: { flexShrink: 1 },
});

interface TaxTipBottomSheetProps {
  /** Undefined until the user taps a card. */
  card?: TipCard;
  isOpen: boolean;
  onClose: () => void;
  tab?: string;
}

/** The full text of a tip. */
export function TaxTipBottomSheet({ card, isOpen, onClose, tab }: TaxTipBottomSheetProps) {
  const title = card?.title?.text || 'Tip to save tax';
  const about = { tab, header: title, id: card?.id };
  const close = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { ...about, label: 'Close Bottomsheet' } });
    onClose();
  };
  return (
    <BottomSheet
      hasList
      onClose={onClose}
      open={isOpen}
      trackingData={{ extraInfo: { ...about, type: 'Tax Tip Description' } }}
    >
      <View style={styles.sheet}>
        <View style={styles.head}>
          <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
            {title}
          </TextView>
          <Touchable accessibilityLabel="Close" hitSlop={12} onPress={close}>
            <Icon name="close" size={24} />
          </Touchable>
        </View>
        <ScrollView style={styles.list}>
          <DynamicLinearLayout cardData={{ components: card?.detailedExplanation?.components }} />
        </ScrollView>
      </View>
    </BottomSheet>
  );
}
