import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { BuyNowButton } from './BuyNowButton';
import type { MarketPlan } from './marketplace';

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin, flexShrink: 1 },
  head: { flexDirection: 'row', alignItems: 'center' },
  list: { maxHeight: 540 },
  coverage: { gap: DIMENS.mediumMargin, marginBottom: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  text: { flex: 1 },
  struck: { textDecorationLine: 'line-through' },
  centred: { textAlign: 'center' },
});

const Line = ({ text, isCovered }: { text: string; isCovered: boolean }) => (
  <View style={styles.row}>
    <Icon color={isCovered ? Color.Success : Color.InactiveIcon} name="checkmark" size={20} />
    <TextView
      color={isCovered ? Color.Text1 : Color.Text3}
      style={[styles.text, !isCovered && styles.struck]}
      type={TextType.Body}
    >
      {text}
    </TextView>
  </View>
);

interface ItrMarketPlanBottomSheetProps {
  plan: MarketPlan;
  isOpen: boolean;
  onClose: () => void;
  onPurchasePress: () => void;
  /** The tab that contains the plan. */
  tab?: string;
}

/** What a plan covers and what it does not. */
export function ItrMarketPlanBottomSheet({
  plan,
  isOpen,
  onClose,
  onPurchasePress,
  tab,
}: ItrMarketPlanBottomSheetProps) {
  const { name: id, coverages, note, purchageOption } = plan;
  const about = { tab, label: id, endPoint: purchageOption.purchaseUrl };
  const close = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { ...about, label: 'Close Bottomsheet', id } });
    onClose();
  };
  return (
    <BottomSheet
      closeOnDragDown={false}
      hasList
      onClose={onClose}
      open={isOpen}
      trackingData={{ extraInfo: { ...about, id } }}
    >
      <View style={styles.sheet}>
        <View style={styles.head}>
          <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline4}>
            {id}
          </TextView>
          <Touchable accessibilityLabel="Close" hitSlop={12} onPress={close}>
            <Icon name="close" />
          </Touchable>
        </View>
        <ScrollView style={styles.list}>
          {coverages?.map(({ heading, inclusions, exclusions }) => (
            <View key={heading} style={styles.coverage}>
              <TextView color={Color.Text3} type={TextType.Label5}>
                {heading.toUpperCase()}
              </TextView>
              {inclusions?.map((text) => (
                <Line isCovered key={text} text={text} />
              ))}
              {exclusions?.map((text) => (
                <Line isCovered={false} key={text} text={text} />
              ))}
            </View>
          ))}
        </ScrollView>
        {note ? (
          <TextView color={Color.Text3} style={styles.centred} type={TextType.Tag}>
            {note}
          </TextView>
        ) : null}
        <BuyNowButton about={about} onPress={onPurchasePress} />
      </View>
    </BottomSheet>
  );
}
