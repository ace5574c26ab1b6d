import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { DIMENS } from '@/ui/theme/dimens';
import { useNaturalSize } from '@/ui/widgets/useNaturalSize';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardBackground } from './CardBackground';
import { CardText } from './CardText';
import { PicturedCard, usePicturedWidth } from './PicturedCard';
import { PictureHeading } from './PictureHeading';

const styles = StyleSheet.create({
  description: { flex: 1, paddingRight: DIMENS.padding },
});

/** An offer: a heading on a picture, and below it a description and a button. */
export function CardC3({ cardData, scrollable }: CardProps) {
  const act = useCardAction(cardData);
  const { backgroundImageURL, description } = cardData;
  const width = usePicturedWidth(scrollable);
  // A square, until the size of the picture is known.
  const picture = useNaturalSize({ uri: backgroundImageURL }) ?? { width: 1, height: 1 };
  return (
    <PicturedCard
      cardData={cardData}
      onPress={act}
      picture={
        <>
          <CardBackground url={backgroundImageURL} />
          <PictureHeading cardData={{ ...cardData, description: null }} isOnPicture={Boolean(backgroundImageURL)} />
        </>
      }
      pictureHeight={(width * picture.height) / picture.width}
      width={width}
    >
      <View style={styles.description}>
        <CardText fixedColor={Color.Text1} of={description} type={TextType.Body} />
      </View>
    </PicturedCard>
  );
}
