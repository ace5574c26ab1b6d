import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { playerAddress, videoSize } from '@/home/cards/videos';
import { useIsVisible } from '@/home/useIsVisible';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Video } from '@/platform/video';
import { Card } from '@/ui/kit';
import { PressArea } from '@/ui/kit/PressArea';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps, FeedCard } from '../feed/types';
import { CardText } from './CardText';
import { ThemedPicture } from './ThemedPicture';
import { tokenColor } from './tokenColor';
import { useCardBox } from './useCardBox';

const styles = StyleSheet.create({
  outer: { marginRight: DIMENS.margin, marginBottom: DIMENS.marginLarge },
  card: { marginBottom: DIMENS.margin },
  frame: { margin: DIMENS.mediumMargin, borderRadius: DIMENS.radius14, overflow: 'hidden' },
  // Covers the player's title line, since a tap on it would open the video outside the app.
  titleCover: { position: 'absolute', top: 0, left: 0, right: 0, height: 50 },
  footer: { flexDirection: 'row', marginLeft: DIMENS.margin },
  icon: { justifyContent: 'center', marginRight: DIMENS.mediumMargin },
  texts: { flex: 1, paddingRight: DIMENS.padding },
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  description: { paddingHorizontal: DIMENS.mediumPadding },
});

const DEFAULT_HEIGHT = 200;

function usePlayerHeight(videoId: string, width: number): number {
  const [ratio, setRatio] = useState<number>();
  useEffect(() => {
    let isShown = true;
    videoSize(videoId)
      .then((size) => isShown && size && setRatio(size.height / size.width))
      .catch(console.debug);
    return () => {
      isShown = false;
    };
  }, [videoId]);
  return ratio ? width * ratio : DEFAULT_HEIGHT;
}

/** After some videos the user is asked to rate the app. */
function askForRating({ videoId, analytics }: FeedCard) {
  if (!videoId || !InAppRatingUtils.shouldShowForVideo(videoId)) return;
  InAppRatingUtils.showRatingBottomSheet({
    category: InAppRatingUtils.constants.CATEGORIES.ITR,
    page: analytics?.header || 'Youtube Video',
    triggerPoint: 'Video playback completed',
  });
}

/** A video with a title and a description. It plays only when the user starts it. */
export function CardC20({ cardData, scrollable, cardsRow }: CardProps) {
  const theme = useTheme();
  const { width, marginLeft } = useCardBox(cardData, { scrollable });
  const playerWidth = width - 2 * DIMENS.mediumMargin;
  const { videoId, backgroundColorEnum, thumbnailV2, title, subTitle, description } = cardData;
  const isOnView = useIsVisible();
  const height = usePlayerHeight(videoId ?? '', playerWidth);
  const hasTexts = title?.text || subTitle?.text || description?.text;
  const backgroundColor = tokenColor(theme, backgroundColorEnum, Color.BG);
  return (
    <View style={[styles.outer, { width, marginLeft }]}>
      <Card
        isTouchOnly
        onPress={() => undefined}
        padding={0}
        radius={DIMENS.radius16}
        style={[styles.card, { backgroundColor }]}
        trackingData={{ extraInfo: HomeScreenUtils.analytics.card.getTrackingInfoExtraData(cardData, cardsRow) }}
      >
        <View style={styles.frame}>
          <Video
            address={playerAddress(videoId ?? '')}
            height={height}
            isOnView={isOnView}
            onEnded={() => askForRating(cardData)}
            title={title?.text ?? undefined}
            width={playerWidth}
          />
          <PressArea aria-hidden isTouchOnly isStill style={styles.titleCover} />
        </View>
        <View style={styles.footer}>
          <ThemedPicture of={thumbnailV2} style={styles.icon} vector={{ width: 28, height: 28 }} />
          <View style={[styles.texts, { paddingVertical: hasTexts ? DIMENS.padding : 0 }]}>
            <CardText numberOfLines={3} of={subTitle} type={TextType.Tag3} />
            <View style={styles.line}>
              <CardText of={title} type={TextType.Headline4} />
              <CardText of={description} style={styles.description} type={TextType.Subtitle2} />
            </View>
          </View>
        </View>
      </Card>
    </View>
  );
}
