import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card, Icon } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AspectImageView } from '@/ui/widgets/AspectImageView';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardText } from './CardText';

const styles = StyleSheet.create({
  card: { alignSelf: 'center', marginBottom: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  thumbnail: { marginRight: DIMENS.margin },
  texts: { flex: 1 },
});

/** A row with two lines of text and an arrow, and optionally a picture above it. */
export function CardC2({ cardData, scrollable }: CardProps) {
  const { width } = useWindowDimensions();
  const act = useCardAction(cardData, { withData: false });
  const { name, backgroundImageURL, thumbnail, title, description } = cardData;
  return (
    <Card
      onPress={act}
      padding={0}
      radius={DIMENS.radius14}
      style={[styles.card, { width: width - (scrollable ? 48 : 32) }]}
      trackingData={{ extraInfo: { label: name ?? '' } }}
    >
      {backgroundImageURL ? <AspectImageView url={backgroundImageURL} /> : null}
      <View style={styles.row}>
        {thumbnail ? <AssetImage height={48} path={thumbnail} style={styles.thumbnail} width={48} /> : null}
        <View style={styles.texts}>
          <CardText fixedColor={Color.Text2} of={title} type={TextType.Headline4} />
          <CardText fixedColor={Color.Text2} of={description} type={TextType.Body} />
        </View>
        <Icon name="chevron-right" size={24} type="inactive" />
      </View>
    </Card>
  );
}
