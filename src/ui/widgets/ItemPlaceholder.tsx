import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Card } from '@/ui/kit/Card';
import { DIMENS } from '@/ui/theme/dimens';
import { ItemLine } from './ItemCard';
import { ITEM_HEAD_HEIGHT } from './ItemRow';
import { Placeholder } from './Placeholder';

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  lines: { flex: 1, justifyContent: 'center', gap: DIMENS.marginMedium },
  facts: { flexDirection: 'row', justifyContent: 'space-between' },
  unparted: { marginTop: DIMENS.marginMedium },
  fact: { flex: 1, justifyContent: 'center', gap: DIMENS.marginMedium },
});

export interface ItemPlaceholderProps {
  /** How many facts the card will have. */
  facts?: number;
  /** Height of the facts, for a card that renders them itself. */
  factsHeight?: number;
  /** The card will have no line above its facts. */
  isUnparted?: boolean;
  /** The card will have a line with the kind below the name. */
  hasKind?: boolean;
  style?: StyleProp<ViewStyle>;
}

const alignOf = (place: number, count: number) =>
  place === 0 ? 'flex-start' : place === count - 1 ? 'flex-end' : 'center';

/** The placeholder of an `ItemCard`: grey shapes in the same outline, with the same height. */
export function ItemPlaceholder(props: ItemPlaceholderProps) {
  const { facts = 3, factsHeight = 46, isUnparted = false, hasKind = false, style } = props;
  const height = ITEM_HEAD_HEIGHT + (hasKind ? 20 : 0);
  const line = (width: DimensionValue) => <Placeholder style={{ width }} />;
  return (
    <Card padding={DIMENS.paddingMedium} style={style}>
      <View accessibilityLabel="Loading" accessibilityRole="progressbar">
        <View style={[styles.head, { height }]}>
          <Placeholder style={{ width: DIMENS.iconWidth, height: DIMENS.iconHeight }} />
          <View style={styles.lines}>
            {line('80%')}
            {line('60%')}
          </View>
        </View>
        {facts ? (
          <>
            {isUnparted ? null : <ItemLine />}
            <View style={[styles.facts, { height: factsHeight }, isUnparted && styles.unparted]}>
              {Array.from({ length: facts }, (_, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: fixed shapes
                <View key={place} style={[styles.fact, { alignItems: alignOf(place, facts) }]}>
                  {line('75%')}
                  {line('60%')}
                </View>
              ))}
            </View>
          </>
        ) : null}
      </View>
    </Card>
  );
}
