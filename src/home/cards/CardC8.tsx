import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { type FundRecord, filtersOfKind, searchFunds } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { getFundReturns } from '@/services/fundUtils';
import { ALGOLIA_INDEX_5YEARS_RETURNS_DESC } from '@/services/searchIndexes';
import { Card, TextView } from '@/ui/kit';
import { Glyph } from '@/ui/kit/Icon';
import { DIMENS } from '@/ui/theme/dimens';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { LoadingPlaceholder } from '@/ui/widgets/Placeholder';
import type { CardData, CardProps } from '../feed/types';
import { CardBackground } from './CardBackground';

const styles = StyleSheet.create({
  card: { marginBottom: DIMENS.largeMargin },
  content: { paddingTop: DIMENS.padding, paddingLeft: DIMENS.smallPadding, paddingRight: DIMENS.padding + 2 },
  best: { flexDirection: 'row', alignItems: 'center', marginTop: DIMENS.mediumMargin, gap: DIMENS.smallMargin },
  fund: { marginTop: DIMENS.margin },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: DIMENS.padding,
    paddingVertical: DIMENS.paddingMedium,
  },
  name: { flex: 1, marginLeft: DIMENS.margin },
  arrow: { width: 24, alignItems: 'center' },
});

const PLACEHOLDERS = ['first', 'second', 'third', 'fourth'];
const SHOWN = PLACEHOLDERS.length;
const GREEN = '#1C8665';

/** The best funds of a type. Empty until the search for this type has answered. */
function useBestFunds(fundType: CardData['fundType']): readonly FundRecord[] {
  const { data = [], load, clear } = useLatestResponse(searchFunds);
  const filters = filtersOfKind(fundType ?? {});
  useEffect(() => {
    clear();
    void load(ALGOLIA_INDEX_5YEARS_RETURNS_DESC, filters, { hitsPerPage: SHOWN, distinct: SHOWN });
  }, [String(filters)]);
  return data;
}

function FundRow({ fund, category }: { fund: FundRecord; category: string | null | undefined }) {
  const navigation = useNavigation();
  const { productId, fundName, imageUrl, fundMetaData } = fund;
  const [, headline] = getFundReturns(fundMetaData?.returns);
  return (
    <Card
      onPress={() => navigateToFundPage(navigation, productId, fundPreview(fund))}
      padding={0}
      radius={DIMENS.radius14}
      style={styles.fund}
      trackingData={{ extraInfo: { category, fundName } }}
    >
      <View style={styles.row}>
        <FundLogo name={fundName} path={imageUrl} />
        <TextView numberOfLines={2} style={styles.name} type={TextType.Subtitle2}>
          {fundName}
        </TextView>
        <View style={styles.arrow}>
          <Glyph fill={GREEN} name="up" size={10} />
        </View>
        <TextView color={Color.Success} type={TextType.Action}>
          {`${headline}%`}
        </TextView>
      </View>
    </Card>
  );
}

/** A type of funds with its four best funds. */
export function CardC8({ cardData, scrollable }: CardProps) {
  const { width } = useWindowDimensions();
  const { backgroundImageURL, title, subTitle, data } = cardData;
  const funds = useBestFunds(data?.fundType);
  return (
    <View style={[styles.card, { width: width - (scrollable ? 60 : 32) }]}>
      <CardBackground url={backgroundImageURL} />
      <View style={styles.content}>
        {title?.text ? <TextView type={TextType.Headline3}>{title.text}</TextView> : null}
        {subTitle?.text ? (
          <View style={styles.best}>
            <Glyph fill={GREEN} name="fire" size={16} />
            <TextView color={Color.Success} type={TextType.Subtitle1}>
              {subTitle.text}
            </TextView>
          </View>
        ) : null}
        {funds.length > 0
          ? funds.map((fund) => <FundRow category={data?.fundType?.category} fund={fund} key={fund.productId} />)
          : PLACEHOLDERS.map((place) => <LoadingPlaceholder key={place} />)}
      </View>
    </View>
  );
}
