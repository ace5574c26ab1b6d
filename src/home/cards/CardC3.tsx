import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { DIMENS } from '@/ui/theme/dimens';
import { naturalSize } from '@/ui/widgets/naturalSize';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardBackground } from './CardBackground';
import { CardText } from './CardText';
import { PicturedCard, usePicturedWidth } from './PicturedCard';
import { PictureHeading } from './PictureHeading';

const styles = StyleSheet.create({
  description: { flex: 1, paddingRight: DIMENS.padding },
});

/** Width by height of a picture; a square until it is known. */
function usePictureRatio(url: string | null | undefined) {
  const [ratio, setRatio] = useState(1);
  useEffect(() => {
    let isShown = true;
    naturalSize(url ? { uri: url } : undefined)
      .then((size) => isShown && size?.height && setRatio(size.width / size.height))
      .catch((error) => console.debug(error));
    return () => {
      isShown = false;
    };
  }, []);
  return ratio;
}

/** An offer: words on a picture, and below it what they mean and the button. */
export function CardC3({ cardData, scrollable }: CardProps) {
  const act = useCardAction(cardData);
  const { backgroundImageURL, description } = cardData;
  const width = usePicturedWidth(scrollable);
  const ratio = usePictureRatio(backgroundImageURL);
  return (
    <PicturedCard
      cardData={cardData}
      onPress={act}
      picture={
        <>
          <CardBackground url={backgroundImageURL} />
          <PictureHeading cardData={{ ...cardData, description: null }} />
        </>
      }
      pictureHeight={width / ratio}
      width={width}
    >
      <View style={styles.description}>
        <CardText always={Color.Text1} of={description} type={TextType.Body} />
      </View>
    </PicturedCard>
  );
}
