import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useGetBucketQuery } from '@/api/documents/bucket.generated';
import { PackLogos } from '@/funds/packs/PackLogos';
import { Button, Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { LoadingPlaceholder } from '@/ui/widgets/Placeholder';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { PictureHeading } from './PictureHeading';

const styles = StyleSheet.create({
  card: { alignSelf: 'center', marginBottom: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  logos: { flex: 1 },
  button: { margin: 0 },
});

/** One pack: words on a picture, the houses of its funds, and the button. */
export function CardC9({ cardData, scrollable }: CardProps) {
  const window = useWindowDimensions();
  const act = useCardAction(cardData, { withData: false });
  const { name, backgroundImageURL, cta, nextScreen } = cardData;
  const { data, loading, refetch } = useGetBucketQuery({ variables: { id: nextScreen?.packId ?? '' } });
  const pack = data?.bucket?.response;
  if (!pack && !loading) return <ErrorLoading onReload={() => refetch().catch(console.debug)} />;

  const width = window.width - (scrollable ? 48 : 32);
  const picture = HomeScreenUtils.card.getImageWidthAndHeightByAspectRatioFromCardRow({ cardData, cardWidth: width });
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
      <View style={{ minHeight: picture.imageHeight }}>
        {picture.imageWidth > 0 && picture.imageHeight > 0 ? (
          <AssetImage
            height={picture.imageHeight}
            path={backgroundImageURL}
            resizeMode="cover"
            style={{ position: 'absolute' }}
            width={picture.imageWidth}
          />
        ) : null}
        <PictureHeading cardData={cardData} />
      </View>
      <View style={styles.row}>
        <View style={styles.logos}>{pack ? <PackLogos products={pack.products} /> : <LoadingPlaceholder />}</View>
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
