import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';
import { GradientV2 } from '@/ui/widgets/GradientV2';
import type { CardProps } from '../../feed/types';
import { useCardAction } from '../../feed/useCardAction';
import { CardPill } from '../CardPill';
import { CardText } from '../CardText';
import { ThemedPicture } from '../ThemedPicture';
import { useCardBox } from '../useCardBox';
import { CurrentValue } from './CurrentValue';
import { card22Utils } from './card22Utils';
import { InvestedAmount, ValueDate } from './PortfolioTexts';

const styles = StyleSheet.create({
  outer: { marginRight: DIMENS.margin },
  card: { marginBottom: DIMENS.margin, borderColor: 'transparent', backgroundColor: 'transparent' },
  content: { paddingHorizontal: DIMENS.padding28, paddingTop: DIMENS.paddingLarge, paddingBottom: 10 },
  title: { marginBottom: DIMENS.largeMargin },
  label: { fontFamily: FONTS.inter.wNormal.normal },
  date: { marginTop: DIMENS.smallMargin },
  invested: {
    flexDirection: 'row',
    gap: DIMENS.mediumMargin,
    marginTop: DIMENS.marginMediumHigh,
    marginBottom: DIMENS.mediumMargin,
  },
  pill: { alignSelf: 'flex-start', marginTop: DIMENS.margin, marginBottom: DIMENS.mediumMargin },
  picture: { position: 'absolute' },
});

function Content({ cardData, scrollable, cardsRow }: CardProps) {
  const theme = useTheme();
  const { width, marginLeft } = useCardBox(cardData, { scrollable });
  const act = useCardAction(cardData);
  const { title, subTitle, description, cta, thumbnailV2, radius } = cardData;
  const extraInfo = card22Utils.getTrackingInfo(cardData, cardsRow);
  return (
    <View style={[styles.outer, { width, marginLeft }]}>
      <Card
        isTouchOnly
        onPress={act}
        padding={0}
        radius={radius ?? DIMENS.radius20}
        style={styles.card}
        trackingData={{ extraInfo }}
      >
        <GradientV2
          colors={[theme[Color.BG26], theme[Color.BG25]]}
          endX={1}
          endY={1}
          startX={0}
          startY={0}
          style={styles.content}
        >
          <CardText of={title} style={styles.title} type={TextType.Subtitle2} />
          <CardText of={subTitle} style={styles.label} type={TextType.Subtitle3} />
          <CurrentValue cardData={cardData} width={width - 2 * DIMENS.padding28 - 2} />
          <View style={styles.date}>
            <ValueDate cardData={cardData} />
          </View>
          <View style={styles.invested}>
            <CardText of={description} type={TextType.Subtitle3} />
            <InvestedAmount cardData={cardData} type={TextType.Subtitle3} />
          </View>
          <CardPill
            cta={cta}
            extraInfo={{ ...extraInfo, label: cta?.text ?? '' }}
            labelType={TextType.Subtitle2}
            onPress={act}
            style={styles.pill}
            defaultFill={Color.ConrastBG2}
          />
        </GradientV2>
      </Card>
      <View
        pointerEvents="none"
        style={[styles.picture, { top: thumbnailV2?.top ?? 0, right: thumbnailV2?.right ?? 0 }]}
      >
        <ThemedPicture of={thumbnailV2} />
      </View>
    </View>
  );
}

/** The newer design of the portfolio card. The background is dark in both themes. */
export const CardC22v2 = (props: CardProps) => (
  <Ground is="night">
    <Content {...props} />
  </Ground>
);
