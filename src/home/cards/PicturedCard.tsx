import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { CardProps } from '../feed/types';

interface PicturedCardProps extends Pick<CardProps, 'cardData'> {
  width: number;
  pictureHeight: number;
  picture: ReactNode;
  /** Drawn beside the button. */
  children: ReactNode;
  onPress: () => void;
}

const styles = StyleSheet.create({
  card: { alignSelf: 'center', marginBottom: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  button: { margin: 0 },
});

/** The width of a `PicturedCard`. It is narrower in a row that scrolls. */
export const usePicturedWidth = (scrollable: boolean) => useWindowDimensions().width - (scrollable ? 48 : 32);

/** A card with a picture, and below it some content beside a button. */
export function PicturedCard({ cardData, width, pictureHeight, picture, children, onPress }: PicturedCardProps) {
  const { name, cta } = cardData;
  const trackingData = { extraInfo: { label: name ?? '' } };
  return (
    <Card
      isTouchOnly={Boolean(cta?.text)}
      onPress={onPress}
      padding={0}
      radius={DIMENS.radius14}
      style={[styles.card, { width }]}
      trackingData={trackingData}
    >
      <View style={{ minHeight: pictureHeight }}>{picture}</View>
      <View style={styles.row}>
        {children}
        {cta?.text ? (
          <Button
            block={false}
            label={cta.text}
            light
            onPress={onPress}
            small
            style={styles.button}
            trackingData={trackingData}
          />
        ) : null}
      </View>
    </Card>
  );
}
