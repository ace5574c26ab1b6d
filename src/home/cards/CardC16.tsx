import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Pager } from '@/ui/widgets/Pager';
import { HomeScreenSectionViewEvent } from '../feed/events';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { FeedCard, FeedRow } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { useSeenPages } from '../feed/useSeenPages';
import { BannerPicture } from './BannerPicture';
import { PagerBars } from './PagerBars';
import { useCardBox } from './useCardBox';

const styles = StyleSheet.create({
  carousel: { marginBottom: DIMENS.margin },
  card: { borderWidth: 0, backgroundColor: 'transparent' },
});

interface PageProps {
  card: FeedCard;
  cardsRow: FeedRow;
  /** All pictures are drawn in the size of the first one. */
  first: FeedCard;
  box: { width: number; marginLeft: number };
}

function Page({ card, cardsRow, first, box }: PageProps) {
  const act = useCardAction(card);
  return (
    <Card
      onPress={act}
      padding={0}
      radius={DIMENS.radius12}
      style={[styles.card, box]}
      trackingData={{ extraInfo: HomeScreenUtils.analytics.card.getTrackingInfoExtraData(card, cardsRow) }}
    >
      <BannerPicture cardData={card} sizeOf={first} width={box.width} />
    </Card>
  );
}

/** Draws all cards of a row as the pages of a pager, each of them a picture. */
export function CardC16({ cardsRow }: { cardsRow: FeedRow }) {
  const { width: windowWidth } = useWindowDimensions();
  const [page, setPage] = useState(0);
  const cards = cardsRow.cards?.filter((card) => card !== null) ?? [];
  const [first = {}] = cards;
  const box = useCardBox(first, { scrollable: false });
  const { imageHeight } = HomeScreenUtils.card.getImageWidthAndHeightByAspectRatioFromCardRow({
    cardData: first,
    cardWidth: box.width,
  });
  // The server may not name the size of the picture.
  const height = imageHeight || box.width / 2;
  useSeenPages({
    ids: cards.map(({ id }) => id),
    page,
    report: (seen) =>
      HomeScreenSectionViewEvent.notifyChanged({ card: cards[seen] ?? {}, row: cardsRow, cardIndex: seen }),
  });
  return (
    <View style={styles.carousel}>
      <Pager onPage={setPage} page={page} style={{ width: windowWidth, height }}>
        {cards.map((card) => (
          <Page box={box} card={card} cardsRow={cardsRow} first={first} key={card.id} />
        ))}
      </Pager>
      <PagerBars count={cards.length} page={page} />
    </View>
  );
}
