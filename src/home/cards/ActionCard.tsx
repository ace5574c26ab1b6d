import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { isSvg } from '@/services/fileNames';
import { Card, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { CardText } from './CardText';
import { ThemedPicture, themedUrl } from './ThemedPicture';
import { tokenColor } from './tokenColor';
import { useCardBox } from './useCardBox';

const SVG_SIZE = 80;

const styles = StyleSheet.create({
  card: { marginRight: DIMENS.margin, marginBottom: DIMENS.margin, minHeight: SVG_SIZE + 2 * DIMENS.padding },
  title: { marginBottom: DIMENS.mediumMargin },
  corner: { position: 'absolute', top: 0, right: 0 },
  link: { alignSelf: 'flex-start' },
});

interface ActionCardProps extends Pick<CardProps, 'cardData' | 'scrollable' | 'cardsRow'> {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  /** Background of a bitmap. An SVG has its own. */
  bitmapBackground?: string;
}

/** Asks the user to take a step that is missing, such as KYC, and says why. */
export function ActionCard({ cardData, scrollable, cardsRow, onPress, style, bitmapBackground }: ActionCardProps) {
  const theme = useTheme();
  const { width, marginLeft } = useCardBox(cardData, { scrollable });
  const { title, description, cta, thumbnailV2, backgroundColorEnum } = cardData;
  const { analytics } = HomeScreenUtils;
  const url = themedUrl(thumbnailV2, theme);
  const pictureWidth = !url ? 0 : isSvg(url) ? SVG_SIZE : (thumbnailV2?.width ?? 0);
  const free = width - 2 * DIMENS.padding - pictureWidth;
  return (
    <Card
      isTouchOnly={Boolean(cta?.text)}
      onPress={onPress}
      padding={DIMENS.padding}
      radius={DIMENS.radius20}
      style={[
        styles.card,
        { width, marginLeft, backgroundColor: tokenColor(theme, backgroundColorEnum, Color.BG9) },
        style,
      ]}
      trackingData={{ extraInfo: analytics.card.getTrackingInfoExtraData(cardData, cardsRow) }}
    >
      {title?.text || description?.text ? (
        <View style={{ width: free, paddingRight: DIMENS.mediumPadding }}>
          <CardText of={title} style={styles.title} type={TextType.Action} />
          <CardText of={description} style={styles.title} type={TextType.Tag} />
        </View>
      ) : null}
      {cta?.text ? (
        <Touchable
          hitSlop={8}
          onPress={onPress}
          style={styles.link}
          trackingData={{
            eventName: EVENT_BUTTON_CLICKED,
            extraInfo: analytics.cta.getTrackingInfoExtraData(cardData, cardsRow),
          }}
        >
          <CardText of={cta} type={TextType.Action} />
        </Touchable>
      ) : null}
      <ThemedPicture
        borderRadius={pictureWidth / 2}
        of={thumbnailV2}
        style={[styles.corner, { backgroundColor: url && !isSvg(url) ? bitmapBackground : undefined }]}
        vector={{ width: SVG_SIZE, height: SVG_SIZE }}
      />
    </Card>
  );
}
