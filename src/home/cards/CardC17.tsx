import { StyleSheet, View } from 'react-native';
import { onCardClicked } from '@/app/destinations/cardActions';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { Icon, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Change } from '@/ui/widgets/Change';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import type { CardFund, CardProps } from '../feed/types';
import { CardText } from './CardText';
import { FeedLogo } from './FeedLogo';
import { themedUrl } from './ThemedPicture';
import { tokenColor } from './tokenColor';
import { useCardBox } from './useCardBox';

const styles = StyleSheet.create({
  card: {
    marginRight: DIMENS.marginMediumHigh,
    marginBottom: DIMENS.margin,
    borderWidth: 1,
    borderRadius: DIMENS.radius20,
  },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: DIMENS.marginLarge,
    marginTop: DIMENS.margin28,
    paddingVertical: DIMENS.smallPadding,
  },
  title: { flex: 1 },
  badge: { flexDirection: 'row', alignItems: 'center' },
  fire: { marginHorizontal: 5 },
  fund: { marginRight: 2, overflow: 'hidden' },
  last: { borderBottomLeftRadius: DIMENS.radius20, borderBottomRightRadius: DIMENS.radius20 },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 20 },
  logo: { marginRight: DIMENS.margin },
  name: { flex: 1, marginRight: DIMENS.margin },
  chevron: { marginRight: -DIMENS.mediumMargin },
  line: { height: 1, marginHorizontal: DIMENS.margin },
  footer: { alignSelf: 'flex-start', padding: DIMENS.paddingLarge },
});

interface FundRowProps {
  fund: CardFund;
  /** Whether it is at the bottom of the card: the last fund of a card without a footer. */
  isLast: boolean;
  onPress: () => void;
}

function FundRow({ fund, isLast, onPress }: FundRowProps) {
  const theme = useTheme();
  const { title, subTitle, thumbnailV2, backgroundColorEnum, borderColorEnum } = fund;
  const backgroundColor = tokenColor(theme, backgroundColorEnum, Color.BG);
  return (
    <View style={[styles.fund, isLast && styles.last, { backgroundColor }]}>
      <TouchableV2 onPress={onPress} style={styles.row}>
        <FeedLogo
          bitmap={{ width: thumbnailV2?.width, height: thumbnailV2?.height, radius: DIMENS.radius4 }}
          style={styles.logo}
          url={themedUrl(thumbnailV2, theme)}
          vector={{ size: 40, radius: DIMENS.radius12 }}
        />
        <View style={styles.name}>
          <CardText numberOfLines={2} of={title} type={TextType.Subtitle2} />
        </View>
        {subTitle?.text ? <Change isZeroGain rate={subTitle.text} /> : null}
        <View style={styles.chevron}>
          <Icon name="chevron-right" size={24} />
        </View>
      </TouchableV2>
      {isLast ? null : (
        <View style={[styles.line, { backgroundColor: tokenColor(theme, borderColorEnum, Color.Border9) }]} />
      )}
    </View>
  );
}

/** The best funds of a category, with a link to all of them. */
export function CardC17({ cardData, scrollable, cardsRow, cardIndex }: CardProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const box = useCardBox(cardData, { scrollable, cards: cardsRow.cards, cardIndex });
  const { title, subTitle, cta, nextScreen, data, analytics } = cardData;
  const funds = data?.topPerformingFunds?.filter((fund) => fund !== null) ?? [];
  const about = {
    header: cardsRow.title || '',
    category: title?.text || '',
    fundType: data?.fundType?.category || '',
    personaType: analytics?.personaType || '',
    abValue: analytics?.abValue || '',
  };
  const openFund = ({ id, title: name, thumbnailV2 }: CardFund) => {
    navigateToFundPage(navigation, id ?? '', { name: name?.text, logo: themedUrl(thumbnailV2, theme) });
    const extraInfo = { label: 'Fund card', ...about, productId: id, fundName: name?.text };
    recordPress({ eventName: EVENT_CARD_CLICKED, extraInfo });
  };
  const openAll = () => {
    onCardClicked(navigation, cta?.target, nextScreen, data, { selectedCategory: title?.text });
    recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: cta?.text, ...about } });
  };
  return (
    <View style={[styles.card, box, { borderColor: theme[Color.Border10] }]}>
      <View style={styles.heading}>
        <View style={styles.title}>
          <CardText numberOfLines={1} of={title} type={TextType.Headline4} />
        </View>
        {subTitle?.text ? (
          <View style={styles.badge}>
            <View style={styles.fire}>
              <Icon color={Color.Icon3} name="fire" size={18} />
            </View>
            <CardText numberOfLines={1} of={subTitle} type={TextType.Body5} />
          </View>
        ) : null}
      </View>
      {funds.map((fund, index) => (
        <FundRow
          fund={fund}
          isLast={index === funds.length - 1 && !cta?.text}
          key={fund.id}
          onPress={() => openFund(fund)}
        />
      ))}
      {cta?.text ? (
        <Touchable onPress={openAll} style={styles.footer}>
          <CardText of={cta} type={TextType.Action} />
        </Touchable>
      ) : null}
    </View>
  );
}
