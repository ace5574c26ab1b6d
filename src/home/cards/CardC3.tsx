import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { naturalSize } from '@/ui/widgets/naturalSize';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardBackground } from './CardBackground';
import { CardText } from './CardText';
import { PictureHeading } from './PictureHeading';

const styles = StyleSheet.create({
  card: { alignSelf: 'center', marginBottom: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  description: { flex: 1, paddingRight: DIMENS.padding },
  button: { margin: 0 },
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
  const window = useWindowDimensions();
  const act = useCardAction(cardData);
  const { name, backgroundImageURL, description, cta } = cardData;
  const width = window.width - (scrollable ? 48 : 32);
  const height = width / usePictureRatio(backgroundImageURL);
  const trackingData = { extraInfo: { label: name ?? '' } };
  return (
    <Card
      isForFingers={Boolean(cta)}
      onPress={act}
      padding={0}
      radius={DIMENS.radius14}
      style={[styles.card, { width }]}
      trackingData={trackingData}
    >
      <View style={{ minHeight: height }}>
        <CardBackground url={backgroundImageURL} />
        <PictureHeading cardData={{ ...cardData, description: null }} />
      </View>
      <View style={styles.row}>
        <View style={styles.description}>
          <CardText always={Color.Text1} of={description} type={TextType.Body} />
        </View>
        {cta ? (
          <Button
            block={false}
            label={cta.text ?? ''}
            light
            onPress={act}
            small
            style={styles.button}
            trackingData={trackingData}
          />
        ) : null}
      </View>
    </Card>
  );
}
