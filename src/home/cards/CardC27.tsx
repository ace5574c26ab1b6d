import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TILES_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import type { CardProps, CardTrend } from '../feed/types';
import { useSeenBatches } from '../feed/useSeenItems';

const styles = StyleSheet.create({
  row: { marginBottom: DIMENS.margin },
  chip: { marginRight: DIMENS.marginMediumHigh, borderRadius: DIMENS.radius8, overflow: 'hidden' },
  words: { paddingHorizontal: DIMENS.paddingMedium, paddingVertical: DIMENS.tinyPadding },
});

interface RowProps {
  trends: readonly (CardTrend | null)[];
  header: string | null | undefined;
  onScrollEnd: (offset: number) => void;
  onChipLayout: (trend: CardTrend, index: number, box: { x: number; width: number }) => void;
}

function Trends({ trends, header, onScrollEnd, onChipLayout }: RowProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { props: scrollProps } = useScrollRest(({ x }) => onScrollEnd(x));
  const open = ({ id, title }: CardTrend) => {
    navigation.navigate(RouteNames.TRENDING_FUNDS_LISTING_SCREEN, { selectedId: id, title });
    recordPress({ eventName: EVENT_TILES_CLICKED, extraInfo: { label: title, header } });
  };
  return (
    <View style={styles.row}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} {...scrollProps}>
        {trends.map(
          (trend, index) =>
            trend && (
              <View
                key={trend.id}
                onLayout={({ nativeEvent }) => onChipLayout(trend, index, nativeEvent.layout)}
                style={[styles.chip, { marginLeft: index === 0 ? DIMENS.marginMediumHigh : 0 }]}
              >
                <TouchableV2 hitSlop={8} onPress={() => open(trend)}>
                  <View style={[styles.words, { backgroundColor: theme[Color.BG12] }]}>
                    <TextView color={Color.Text9} type={TextType.Subtitle2}>
                      {trend.title}
                    </TextView>
                  </View>
                </TouchableV2>
              </View>
            ),
        )}
      </ScrollView>
    </View>
  );
}

/** Trending searches, as rows of chips that scroll sideways. */
export function CardC27({ cardData, cardsRow }: CardProps) {
  const { width } = useWindowDimensions();
  const seen = useSeenBatches({ cardData, cardsRow }, width);
  return (
    <View>
      {cardData.data?.trending?.map(
        (trends, line) =>
          trends && (
            <Trends
              header={cardData.name}
              // biome-ignore lint/suspicious/noArrayIndexKey: rows have no id
              key={line}
              onChipLayout={(trend, index, { x, width: chipWidth }) => {
                const key = `${line}_${index}`;
                if (!seen.layoutOf(key)) seen.setLayout(key, { ...trend, line }, x, chipWidth);
              }}
              onScrollEnd={(offset) => seen.scrollEnded(offset, (item) => item.line === line)}
              trends={trends}
            />
          ),
      )}
    </View>
  );
}
