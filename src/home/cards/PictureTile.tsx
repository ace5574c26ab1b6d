import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AspectImageView } from '@/ui/widgets/AspectImageView';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';

const styles = StyleSheet.create({
  tile: { marginLeft: DIMENS.smallMargin, marginRight: DIMENS.margin, marginBottom: DIMENS.margin },
  texts: { padding: DIMENS.padding },
});

interface PictureTileProps extends Pick<CardProps, 'cardData' | 'scrollable'> {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A picture with a few lines of text below. Several of them scroll sideways in a row. */
export function PictureTile({ cardData, scrollable, style, children }: PictureTileProps) {
  const { width } = useWindowDimensions();
  const act = useCardAction(cardData, { withData: false });
  const { name, backgroundImageURL } = cardData;
  return (
    <View style={[styles.tile, { width: width - (scrollable ? 100 : 60) }]}>
      <Card
        onPress={act}
        padding={0}
        radius={DIMENS.radius14}
        style={style}
        trackingData={{ extraInfo: { label: name ?? '' } }}
      >
        {backgroundImageURL ? <AspectImageView url={backgroundImageURL} /> : null}
        <View style={styles.texts}>{children}</View>
      </Card>
    </View>
  );
}
