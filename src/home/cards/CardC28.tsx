import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ClickHandlers } from '@/app/destinations/clickHandlers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import type { CardCollection, CardProps } from '../feed/types';
import { useSeenBatches } from '../feed/useSeenItems';

const SIDE = DIMENS.marginMediumHigh;

const styles = StyleSheet.create({
  item: { flexDirection: 'row', marginHorizontal: SIDE, marginBottom: SIDE },
  texts: { flex: 1, marginTop: DIMENS.marginMedium, marginLeft: DIMENS.margin },
  subTitle: { marginTop: DIMENS.smallMargin },
});

function Item({ of, width }: { of: CardCollection; width: number }) {
  const { thumbnail, title, subTitle } = of;
  return (
    <View style={[styles.item, { width }]}>
      {thumbnail?.url ? (
        <AssetImage
          borderRadius={DIMENS.radius10}
          height={DIMENS.thumbnailHeight}
          path={thumbnail.url}
          resizeMode="cover"
          width={DIMENS.thumbnailWidth}
        />
      ) : null}
      <View style={styles.texts}>
        <TextView color={Color.Text1} numberOfLines={1} type={TextType.Action}>
          {title}
        </TextView>
        <TextView color={Color.Text4} numberOfLines={1} style={styles.subTitle} type={TextType.Subtitle3}>
          {subTitle}
        </TextView>
      </View>
    </View>
  );
}

/** Collections of funds, in columns that scroll sideways. */
export function CardC28({ cardData, cardsRow }: CardProps) {
  const navigation = useNavigation();
  const free = useWindowDimensions().width - SIDE;
  const seen = useSeenBatches({ cardData, cardsRow }, free);
  const { props: scrollProps } = useScrollRest(({ x }) => seen.scrollEnded(x));
  const { data, name, width } = cardData;
  const columns = data?.collections ?? [];

  /** An item begins where the item beside it, in the column before, ends. */
  const setItemLayout = (item: CardCollection, line: number, rowIndex: number, itemWidth: number) => {
    const key = String(item.id);
    if (seen.layoutOf(key)) return;
    const before = seen.layoutOf(String(columns[line - 1]?.[rowIndex]?.id));
    seen.setLayout(key, { ...item, line }, before ? before.left + before.width : 0, itemWidth);
  };
  const open = ({ id, title, targetScreen }: CardCollection) => {
    ClickHandlers.collections.onCollectionClicked(navigation, id, targetScreen);
    recordPress({ eventName: EVENT_CARD_CLICKED, extraInfo: { label: title, header: name } });
  };

  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} {...scrollProps}>
      {columns.map((items, line) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: columns have no id
        <View key={line}>
          {items?.map(
            (item, rowIndex) =>
              item && (
                <View
                  key={item.id}
                  onLayout={({ nativeEvent }) => setItemLayout(item, line, rowIndex, nativeEvent.layout.width)}
                >
                  <TouchableV2 onPress={() => open(item)}>
                    <Item of={item} width={width || free * 0.8} />
                  </TouchableV2>
                </View>
              ),
          )}
        </View>
      ))}
    </ScrollView>
  );
}
