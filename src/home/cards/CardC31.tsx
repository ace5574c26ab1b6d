import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Pager } from '@/ui/widgets/Pager';
import { HomeScreenSectionViewEvent } from '../feed/events';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardOffer, CardProps } from '../feed/types';
import { useSeenPages } from '../feed/useSeenPages';
import { BannerPicture } from './BannerPicture';
import { CardText } from './CardText';
import { PagerBars } from './PagerBars';
import { ThemedPicture } from './ThemedPicture';
import { tokenColor } from './tokenColor';
import { useCardBox } from './useCardBox';

const HEIGHT = 110;
const ALL_OFFERS = 'View All NFOs';
const BANNER = 'Invest in NFOs';

const styles = StyleSheet.create({
  card: { marginBottom: DIMENS.margin },
  pager: { height: HEIGHT, margin: DIMENS.margin, marginBottom: 0 },
  page: { height: HEIGHT, borderRadius: DIMENS.radius12, padding: DIMENS.padding },
  offer: { flexDirection: 'row' },
  logo: { marginTop: 6, marginRight: DIMENS.margin },
  texts: { flex: 1, marginRight: DIMENS.mediumMargin },
  subTitle: { marginTop: DIMENS.smallMargin },
  tag: {
    height: 16,
    marginTop: DIMENS.mediumMargin,
    paddingHorizontal: DIMENS.padding3,
    borderRadius: DIMENS.radius4,
  },
  all: { alignItems: 'center', justifyContent: 'center' },
});

function Offer({ offer, onPress }: { offer: CardOffer; onPress: () => void }) {
  const theme = useTheme();
  const { backgroundColorEnum, thumbnailV2, title, subTitle, tag } = offer;
  const backgroundColor = tokenColor(theme, backgroundColorEnum, Color.BG);
  return (
    <Touchable onPress={onPress} style={[styles.page, styles.offer, { backgroundColor }]}>
      <ThemedPicture borderRadius={DIMENS.radius4} of={thumbnailV2} size={40} style={styles.logo} />
      <View style={styles.texts}>
        <CardText numberOfLines={2} of={title} type={TextType.Action} defaultColor={Color.Text1} />
        <CardText of={subTitle} style={styles.subTitle} type={TextType.Tag2} defaultColor={Color.Text1} />
      </View>
      {tag?.text ? (
        <View style={[styles.tag, { backgroundColor: tokenColor(theme, tag.backgroundColorEnum, Color.Red3) }]}>
          <CardText of={tag} type={TextType.SuperSmall} defaultColor={Color.Text1} />
        </View>
      ) : null}
    </Touchable>
  );
}

/** A pager of new fund offers, whose last page leads to all of them. While there are none, a banner leads there. */
export function CardC31({ cardData, cardsRow }: CardProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const [page, setPage] = useState(0);
  const box = useCardBox(cardData, { scrollable: false });
  const { id, type, version, analytics, data } = cardData;
  const offers = data?.nfoList?.filter((offer) => offer !== null) ?? [];

  useSeenPages({
    ids: [id],
    page,
    resetKey: offers.map((offer) => offer.id).join(),
    report: (seen) => {
      const offer = offers[seen];
      const name = offer ? (offer.title?.text ?? '') : ALL_OFFERS;
      const card = { name, id: offer?.id || 'C31', type, version, analytics };
      HomeScreenSectionViewEvent.notifyChanged({ card, row: cardsRow, cardIndex: seen });
    },
  });

  const record = (extra: Record<string, unknown>) => {
    const extraInfo = { ...HomeScreenUtils.analytics.card.getTrackingInfoExtraData(cardData, cardsRow), ...extra };
    recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo });
  };
  const openOffer = ({ id: productId, title }: CardOffer) => {
    record({ label: title?.text, productId });
    if (productId) navigateToFundPage(navigation, productId, title?.text ?? '', 'NFO');
  };
  const openAll = (label: string) => {
    record({ label });
    navigation.navigate(RouteNames.NFO_LISTING_SCREEN);
  };

  if (offers.length === 0) {
    return (
      <View style={[styles.card, { marginLeft: box.marginLeft }]}>
        <Touchable accessibilityLabel={BANNER} onPress={() => openAll(BANNER)}>
          <BannerPicture cardData={cardData} width={box.width} />
        </Touchable>
      </View>
    );
  }
  return (
    <View style={styles.card}>
      <Pager gap={DIMENS.margin} onPage={setPage} page={page} style={styles.pager}>
        {offers.map((offer) => (
          <Offer key={offer.id} offer={offer} onPress={() => openOffer(offer)} />
        ))}
        <Touchable
          onPress={() => openAll(ALL_OFFERS)}
          style={[styles.page, styles.all, { backgroundColor: theme[Color.BG27] }]}
        >
          <TextView color={Color.Primary} type={TextType.Action}>
            {ALL_OFFERS}
          </TextView>
        </Touchable>
      </Pager>
      <PagerBars count={offers.length + 1} page={page} />
    </View>
  );
}
