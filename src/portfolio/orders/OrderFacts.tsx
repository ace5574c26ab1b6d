import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { getOrderType } from '@/services/orderStatus';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { CopyButton } from '@/ui/widgets/CopyButton';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { Tag } from '@/ui/widgets/Tag';
import {
  getBreakdown,
  getHighlights,
  getShownAmount,
  isEstimate,
  type OrderHighlight,
  type TrackedOrder,
} from './orderTracking';

const styles = StyleSheet.create({
  amount: { padding: DIMENS.padding, gap: DIMENS.mediumMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  breakdown: { borderTopWidth: DIMENS.borderWidth, borderStyle: 'dashed', paddingTop: DIMENS.mediumPadding },
  line: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: DIMENS.tinyPadding },
  toggle: {
    width: DIMENS.actionableHeight,
    height: 32,
    marginLeft: 'auto',
    marginRight: -DIMENS.marginMedium,
    alignItems: 'center',
    justifyContent: 'center',
  },
  facts: { flexDirection: 'row', flexWrap: 'wrap', padding: DIMENS.padding, rowGap: DIMENS.marginMedium },
  fact: { width: '50%', paddingRight: DIMENS.mediumPadding },
  value: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  text: { flexShrink: 1 },
  waitingAmount: { width: 120, height: 24, marginVertical: 4 },
  waitingFact: { height: 44, justifyContent: 'center', gap: DIMENS.mediumMargin },
});

/**
 * What was ordered. While the amount is loading, a placeholder takes its place, and the tag beside it is hidden so that
 * it does not move.
 */
export function OrderAmount({ order, isLoaded }: { order: TrackedOrder; isLoaded: boolean }) {
  const theme = useTheme();
  const [isOpen, setOpen] = useState(false);
  const breakdown = getBreakdown(order);
  const amount = getShownAmount(order);
  const isEstimated = isEstimate(order);
  return (
    <View style={styles.amount}>
      <View style={styles.row}>
        {typeof amount === 'number' || isLoaded ? (
          <>
            <TextView type={TextType.Headline2}>{rupees(amount) + (isEstimated ? '*' : '')}</TextView>
            <Tag label={getOrderType(order.orderItemType, !order.processingDate)} type="PROCESSING" />
          </>
        ) : (
          <Placeholder style={styles.waitingAmount} />
        )}
        {breakdown.length > 0 ? (
          <Touchable
            accessibilityLabel="Charges"
            aria-expanded={isOpen}
            onPress={() => setOpen(!isOpen)}
            style={styles.toggle}
          >
            <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
          </Touchable>
        ) : null}
      </View>
      {isEstimated ? (
        <TextView color={Color.Text3} type={TextType.Tag}>
          Actual amount depends on the NAV as of the date of exercise by AMC
        </TextView>
      ) : null}
      {isOpen && breakdown.length > 0 ? (
        <View style={[styles.breakdown, { borderColor: theme[Color.Border2] }]}>
          {breakdown.map(({ key, value }) => (
            <View key={key} style={styles.line}>
              <TextView color={Color.Text3} type={TextType.Subtitle2}>
                {key}
              </TextView>
              <TextView type={TextType.Action}>{value}</TextView>
            </View>
          ))}
        </View>
      ) : null}
    </View>
  );
}

const Highlight = ({ value, canCopy, logo, ...fact }: OrderHighlight & { name: string }) => (
  <View collapsable={false} style={styles.fact}>
    <TextView color={Color.Text3} type={TextType.Tag}>
      {fact.name}
    </TextView>
    <View style={styles.value}>
      {logo ? <AssetImage borderRadius={8} height={16} path={logo} width={16} /> : null}
      <TextView numberOfLines={2} style={styles.text} type={TextType.Action}>
        {value}
      </TextView>
      {canCopy ? <CopyButton field={fact.name} text={value} /> : null}
    </View>
  </View>
);

/** The price, the bank and further details of the order. */
export const OrderFacts = ({ order }: { order: TrackedOrder }) => (
  <View style={styles.facts}>
    {getHighlights(order).map((fact) => (
      <Highlight {...fact} key={fact.key} name={fact.key} />
    ))}
  </View>
);

/** Most orders have this many details. */
const USUAL_COUNT = 8;

export const OrderFactsWaiting = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.facts}>
    {Array.from({ length: USUAL_COUNT }, (_, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
      <View key={place} style={[styles.fact, styles.waitingFact]}>
        <Placeholder style={{ width: '45%' }} />
        <Placeholder style={{ width: '70%' }} />
      </View>
    ))}
  </View>
);
