import { StyleSheet, View } from 'react-native';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { isSvg } from '@/services/fileNames';
import { Card, Icon, TextView } from '@/ui/kit';
import { PressArea } from '@/ui/kit/PressArea';
import { DIMENS } from '@/ui/theme/dimens';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { StarRow } from '@/ui/widgets/StarRow';

interface RatedFund {
  productId: number;
  fundName: string;
  imageUrl?: string | null;
  /** "4/5" */
  morningStarRating?: string | null;
}

const styles = StyleSheet.create({
  card: { marginVertical: DIMENS.mediumMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  texts: { flex: 1 },
});

function Rating({ of }: { of: string | null | undefined }) {
  const stars = Number.parseInt(of || '0', 10);
  if (stars > 0) return <StarRow size={18} stars={stars} />;
  return stars === 0 ? (
    <TextView color={Color.Text3} type={TextType.Body2}>
      Rating not available
    </TextView>
  ) : null;
}

/** A fund with its rating. With `isClickable` it is a card that opens the fund's page, otherwise a row in a card. */
export function FundRatingItem({ fund, isClickable }: { fund: RatedFund; isClickable: boolean }) {
  const navigation = useNavigation();
  const { productId, fundName, imageUrl, morningStarRating } = fund;
  const row = (
    <View style={styles.row}>
      <FundLogo name={fundName} path={imageUrl} size={isSvg(imageUrl ?? '') ? 50 : 40} />
      <View style={styles.texts}>
        <TextView numberOfLines={1} type={TextType.H2}>
          {fundName}
        </TextView>
        <Rating of={morningStarRating} />
      </View>
      {isClickable ? <Icon color={Color.Primary} name="chevron-right" size={16} /> : null}
    </View>
  );
  if (!isClickable) {
    // A tap is only recorded in analytics, so screen readers skip the row.
    return (
      <PressArea
        isTouchOnly
        isStill
        style={styles.card}
        trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: {} }}
      >
        {row}
      </PressArea>
    );
  }
  return (
    <Card
      onPress={() => navigateToFundPage(navigation, productId, fundPreview(fund))}
      padding={DIMENS.paddingMedium}
      radius={DIMENS.radius10}
      style={styles.card}
    >
      {row}
    </Card>
  );
}
