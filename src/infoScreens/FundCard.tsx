import { View } from 'react-native';
import { useGetInvestmentProductsQuery } from '@/api/documents/products.generated';
import { TextType } from '@/names/textTypes';
import { getFundReturns } from '@/services/fundUtils';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FundItem } from '@/ui/widgets/FundItem';
import { QueryView } from '@/ui/widgets/QueryView';

/** A fund in a row, under a heading. */
export function FundCard({ title, id }: { title?: string | null; id: string }) {
  const query = useGetInvestmentProductsQuery({ variables: { fundId: id }, fetchPolicy: 'cache-and-network' });
  return (
    <View style={{ gap: DIMENS.marginMedium }}>
      <TextView accessibilityRole="header" type={TextType.Headline2}>
        {title}
      </TextView>
      <QueryView pick={({ investmentProducts }) => investmentProducts} query={query}>
        {({ productId, fundName, imageUrl, morningStarRating, minAmount, minSipAmount, fundMetaData }) => {
          const [returnLabel, returnValue] = getFundReturns(fundMetaData?.returns);
          return (
            <FundItem
              fundName={fundName}
              imgUrl={imageUrl}
              minLumsumAmount={minAmount}
              minSipAmount={minSipAmount}
              productId={productId}
              rating={morningStarRating}
              returnLabel={returnLabel}
              returnValue={returnValue}
            />
          );
        }}
      </QueryView>
    </View>
  );
}
