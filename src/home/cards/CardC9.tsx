import { StyleSheet, View } from 'react-native';
import { useGetBucketQuery } from '@/api/documents/bucket.generated';
import { PackLogos } from '@/funds/packs/PackLogos';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { LoadingPlaceholder } from '@/ui/widgets/Placeholder';
import { HomeScreenUtils } from '../feed/homeScreenUtils';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { PicturedCard, usePicturedWidth } from './PicturedCard';
import { PictureHeading } from './PictureHeading';

const styles = StyleSheet.create({ logos: { flex: 1 } });

/** A pack of funds: texts on a picture, and below it the logos of the funds and a button. */
export function CardC9({ cardData, scrollable }: CardProps) {
  const act = useCardAction(cardData, { withData: false });
  const width = usePicturedWidth(scrollable);
  const { backgroundImageURL, nextScreen } = cardData;
  const { data, loading, refetch } = useGetBucketQuery({ variables: { id: nextScreen?.packId ?? '' } });
  const pack = data?.bucket?.response;
  if (!pack && !loading) return <ErrorLoading onReload={() => refetch().catch(console.debug)} />;

  const picture = HomeScreenUtils.card.getImageWidthAndHeightByAspectRatioFromCardRow({ cardData, cardWidth: width });
  const hasPicture = Boolean(backgroundImageURL) && picture.imageWidth > 0 && picture.imageHeight > 0;
  return (
    <PicturedCard
      cardData={cardData}
      onPress={act}
      picture={
        <>
          {hasPicture ? (
            <AssetImage
              height={picture.imageHeight}
              path={backgroundImageURL}
              resizeMode="cover"
              style={{ position: 'absolute' }}
              width={picture.imageWidth}
            />
          ) : null}
          <PictureHeading cardData={cardData} isOnPicture={hasPicture} />
        </>
      }
      pictureHeight={picture.imageHeight}
      width={width}
    >
      <View style={styles.logos}>{pack ? <PackLogos products={pack.products} /> : <LoadingPlaceholder />}</View>
    </PicturedCard>
  );
}
