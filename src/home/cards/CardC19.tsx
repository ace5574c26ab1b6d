import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Card, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Change } from '@/ui/widgets/Change';
import { HomeScreenSectionViewEvent } from '../feed/events';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardPack, CardProps, FeedCard, StyledText } from '../feed/types';
import { useSeenItems } from '../feed/useSeenItems';
import { CardText } from './CardText';
import { FeedLogo } from './FeedLogo';
import { tokenColor } from './tokenColor';

const styles = StyleSheet.create({
  pack: { flex: 1, marginTop: DIMENS.smallMargin, marginBottom: DIMENS.margin },
  name: { marginTop: 6, marginBottom: DIMENS.mediumMargin },
  description: { minHeight: 86, lineHeight: 20, marginRight: 6 },
  label: { fontSize: 10 },
  logos: { flexDirection: 'row', marginTop: DIMENS.mediumMargin },
  logo: { marginRight: DIMENS.mediumMargin },
  footer: { alignSelf: 'flex-start', marginLeft: DIMENS.margin28 },
});

const SHARE_OF_WINDOW = 0.6;
/** The number of packs that fit on the screen side by side, and so count as seen together. */
const SEEN_TOGETHER = 2;

/** The texts of a pack have no colour: each takes that of one of the card's texts. */
const styledLike = (style: StyledText | null | undefined, text: string | null | undefined) => ({ ...style, text });

function Pack({ cardData, pack }: { cardData: FeedCard; pack: CardPack }) {
  const { title, subTitle, tag, thumbnailV2 } = cardData;
  return (
    <>
      <CardText numberOfLines={1} of={styledLike(title, pack.name)} style={styles.name} type={TextType.Action} />
      <CardText
        numberOfLines={3}
        of={styledLike(subTitle, pack.description)}
        style={styles.description}
        type={TextType.Subtitle3}
      />
      {pack.returnsPercent === null || pack.returnsPercent === undefined ? null : (
        <>
          <CardText of={styledLike(tag, pack.returnsLabel)} style={styles.label} type={TextType.Tag3} />
          <Change isZeroGain rate={pack.returnsPercent} />
        </>
      )}
      <View style={styles.logos}>
        {pack.fundImages?.map((url, index) => (
          <FeedLogo
            bitmap={{ width: thumbnailV2?.width, height: thumbnailV2?.height, radius: DIMENS.radius10 }}
            // biome-ignore lint/suspicious/noArrayIndexKey: two funds of a pack may have the same logo
            key={index}
            style={styles.logo}
            url={url}
            vector={{ size: 30, radius: DIMENS.radius4 }}
          />
        ))}
      </View>
    </>
  );
}

/** Ready-made packs of funds side by side, with a link to all of them. */
export function CardC19({ cardData, cardsRow }: CardProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { width: windowWidth } = useWindowDimensions();
  const { id, type, version, analytics, cta, data, backgroundColorEnum, borderColorEnum } = cardData;
  const packs = data?.packs?.filter((pack) => pack !== null);
  const seen = useSeenItems<{ pack: CardPack; index: number }>({
    ids: [id],
    window: windowWidth,
    isAlwaysSeen: ({ index }) => index < SEEN_TOGETHER,
    report: ({ pack, index }) => {
      const card = { name: pack.name ?? '', id: pack.id ?? '', type, version, analytics };
      HomeScreenSectionViewEvent.notifyChanged({ card, row: cardsRow, cardIndex: index });
    },
  });
  const { props: scrollProps } = useScrollRest(({ x }) => seen.scrollEnded(x));

  const about = {
    header: cardsRow.title || '',
    category: analytics?.category || '',
    personaType: analytics?.personaType || '',
    abValue: analytics?.abValue || '',
  };
  const { width } = HomeScreenUtils.card.getCardWidthAndMarginInfo({
    cardData: { maxWidthPercentage: SHARE_OF_WINDOW },
    scrollable: true,
    windowWidth,
  });
  const colors = {
    backgroundColor: tokenColor(theme, backgroundColorEnum, Color.BG),
    borderColor: tokenColor(theme, borderColorEnum, Color.Border8),
  };
  const openPack = (pack: CardPack) => {
    if (cta) onCardClicked(navigation, cta.target, { packId: pack.id, packName: pack.name }, data);
  };

  return (
    <View style={{ width: windowWidth }}>
      {packs ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} {...scrollProps}>
          {packs.map((pack, index) => (
            <View
              key={pack.id}
              onLayout={({ nativeEvent: { layout } }) =>
                seen.setLayout(String(index), { pack, index }, layout.x, layout.width)
              }
              style={{ marginLeft: index === 0 ? DIMENS.marginMediumHigh : 0, marginRight: DIMENS.margin }}
            >
              <Card
                onPress={() => openPack(pack)}
                padding={DIMENS.padding}
                radius={DIMENS.radius20}
                style={[styles.pack, colors, { width }]}
                trackingData={{ extraInfo: { label: pack.name ?? '', ...about, packId: pack.id } }}
              >
                <Pack cardData={cardData} pack={pack} />
              </Card>
            </View>
          ))}
        </ScrollView>
      ) : null}
      {cta?.text ? (
        <Touchable
          hitSlop={12}
          onPress={() => navigation.navigate(RouteNames.PACKS_LIST_ROUTE)}
          style={styles.footer}
          trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: cta.text, ...about } }}
        >
          <CardText of={cta} type={TextType.Action} />
        </Touchable>
      ) : null}
    </View>
  );
}
