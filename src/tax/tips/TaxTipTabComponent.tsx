import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { TaxTip } from './TaxTip';
import type { TipCard, TipTab } from './types';

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { padding: DIMENS.padding, paddingTop: DIMENS.largePadding, gap: DIMENS.largeMargin },
  row: { flexDirection: 'row', gap: DIMENS.margin10 },
  card: { flex: 1 },
});

interface TaxTipTabProps {
  tab: TipTab;
  /** Must stay the same function, or the memoised tab renders again. */
  onPress: (card: TipCard) => void;
}

/** The tips of one tab, row by row. */
export const TaxTipTabComponent = memo(({ tab: { title, rows }, onPress }: TaxTipTabProps) => (
  <FlatList
    contentContainerStyle={styles.list}
    data={rows}
    keyExtractor={(_row, place) => String(place)}
    renderItem={({ item: { cards } }) => (
      <View style={styles.row}>
        {cards?.map((card, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: cards are identified by their position
          <View key={place} style={styles.card}>
            <TaxTip card={card} isCompact={cards.length > 1} onPress={onPress} tab={title} />
          </View>
        ))}
      </View>
    )}
    showsVerticalScrollIndicator={false}
    style={styles.page}
  />
));
