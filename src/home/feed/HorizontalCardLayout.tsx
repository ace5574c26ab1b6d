import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View, type ViewToken } from 'react-native';
import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CardC16 } from '../cards/CardC16';
import { HomeScreenSectionViewEvent } from './events';
import { FeedCardView } from './FeedCardView';
import { HomeScreenUtils } from './homeScreenUtils';
import type { FeedCard, FeedRow } from './types';

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: DIMENS.largerMargin,
  },
  name: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  badge: {
    width: 20,
    height: 20,
    borderRadius: 10,
    marginRight: DIMENS.mediumMargin,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#263345',
  },
  title: { flexShrink: 1 },
  tiles: { flexDirection: 'row' },
  link: { paddingLeft: DIMENS.padding },
  subTitle: { marginHorizontal: DIMENS.largerMargin, marginBottom: DIMENS.marginLarge },
});

/** When a list entry counts as in view. A constant, since React Native forbids to change it while a list is mounted. */
export const VIEWABILITY = { itemVisiblePercentThreshold: 70, waitForInteraction: false };

function Link({ cardRow }: { cardRow: FeedRow }) {
  const navigation = useNavigation();
  const theme = useTheme();
  const { text, color, opacity } = HomeScreenUtils.card.getTextInfo({ cardData: cardRow, theme, placeholder: 'cta' });
  if (!text) return null;

  const follow = () => {
    const target = cardRow.cta?.target;
    if (target) onCardClicked(navigation, target);
    recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: text, header: cardRow.title } });
  };
  return (
    <Touchable accessibilityRole="link" hitSlop={12} onPress={follow} style={styles.link}>
      <TextView style={{ color, opacity }} type={TextType.Action}>
        {text}
      </TextView>
    </Touchable>
  );
}

function Heading({ cardRow }: { cardRow: FeedRow }) {
  const { index, title, subTitle } = cardRow;
  return (
    <View style={[styles.heading, { marginBottom: subTitle ? DIMENS.mediumMargin : DIMENS.marginLarge }]}>
      <View style={styles.name}>
        {Number(index) !== 0 && index ? (
          <View style={styles.badge}>
            <TextView color={Color.Cta2} type={TextType.Tag}>
              {index}
            </TextView>
          </View>
        ) : null}
        <TextView
          accessibilityRole="header"
          color={Color.Text1}
          numberOfLines={1}
          style={styles.title}
          type={TextType.Headline4}
        >
          {title}
        </TextView>
      </View>
      <Link cardRow={cardRow} />
    </View>
  );
}

const marginOf = (cardRow: FeedRow) => ({ paddingLeft: HomeScreenUtils.shouldIgnoreMarginLeft(cardRow) ? 0 : 12 });

/**
 * Tiles that share the width of the screen, so that all are in view at once. The section tracker reports the first one
 * as seen, this component the others.
 */
function TileRow({ cardRow, cards }: { cardRow: FeedRow; cards: readonly FeedCard[] }) {
  useEffect(() => {
    for (const [cardIndex, card] of cards.entries()) {
      if (cardIndex > 0) HomeScreenSectionViewEvent.notifyChanged({ card, row: cardRow, cardIndex });
    }
  }, []);
  return (
    <View style={[styles.tiles, marginOf(cardRow)]}>
      {cards.map((card, index) => (
        <FeedCardView cardData={card} cardIndex={index} cardsRow={cardRow} key={card.id ?? index} scrollable />
      ))}
    </View>
  );
}

/**
 * Cards side by side that scroll. The section tracker reports the first one as seen, this component each other card
 * when it comes into view.
 */
function CardList({ cardRow, cards }: { cardRow: FeedRow; cards: readonly FeedCard[] }) {
  const reported = useRef(new Set<number>()).current;
  const latest = useRef(cardRow);
  latest.current = cardRow;

  const report = useRef(({ viewableItems }: { viewableItems: ViewToken<FeedCard>[] }) => {
    for (const { index, item } of viewableItems) {
      if (!index || reported.has(index)) continue;
      reported.add(index);
      HomeScreenSectionViewEvent.notifyChanged({ card: item, row: latest.current, cardIndex: index });
    }
  }).current;

  return (
    <FlatList
      contentContainerStyle={marginOf(cardRow)}
      data={cards}
      horizontal
      initialNumToRender={2}
      keyExtractor={(_, index) => String(index)}
      onViewableItemsChanged={report}
      renderItem={({ item, index }) => <FeedCardView cardData={item} cardIndex={index} cardsRow={cardRow} scrollable />}
      showsHorizontalScrollIndicator={false}
      viewabilityConfig={VIEWABILITY}
    />
  );
}

function Cards({ cardRow }: { cardRow: FeedRow }) {
  const cards = cardRow.cards?.filter((card) => card !== null) ?? [];
  const [only] = cards;
  if (!only) return null;
  if (cards.length === 1) return <FeedCardView cardData={only} cardsRow={cardRow} scrollable={false} />;
  if (HomeScreenUtils.shouldRenderHorizontalViewPager(cardRow)) return <CardC16 cardsRow={cardRow} />;
  const Row = HomeScreenUtils.isCategoryTilesCard(cardRow) ? TileRow : CardList;
  return <Row cardRow={cardRow} cards={cards} />;
}

/** One row of a feed: a heading with a link, and a single card, several side by side, or a pager of cards. */
export function HorizontalCardLayout({ cardRow }: { cardRow: FeedRow }) {
  return (
    <View>
      {cardRow.title ? <Heading cardRow={cardRow} /> : null}
      {cardRow.subTitle ? (
        <TextView color={Color.Text2} style={styles.subTitle} type={TextType.Subtitle2}>
          {cardRow.subTitle}
        </TextView>
      ) : null}
      <View style={{ marginTop: cardRow.marginTop ?? 0, marginBottom: cardRow.marginBottom ?? 0 }}>
        <Cards cardRow={cardRow} />
      </View>
    </View>
  );
}
