import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFundReturns } from '@/services/fundUtils';
import { DIMENS } from '@/ui/theme/dimens';
import { FundItem } from '@/ui/widgets/FundItem';
import { LoadingIndicator } from '@/ui/widgets/LoadingIndicator';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetMfRecommendationsQuery } from './documents.generated';

const styles = StyleSheet.create({ list: { padding: DIMENS.paddingMedium }, waiting: { paddingVertical: 150 } });

/** Other funds of the same kind. */
export const MFRecommendations = memo(function MFRecommendations({ id }: { id: string }) {
  const query = useGetMfRecommendationsQuery({ variables: { fundId: id } });
  return (
    <QueryView
      pick={({ mfRecommendations }) => mfRecommendations}
      query={query}
      waiting={
        <View style={styles.waiting}>
          <LoadingIndicator />
        </View>
      }
    >
      {(funds) => (
        <View style={styles.list}>
          {funds.map(({ productId, returns, ...fund }) => {
            const [returnLabel, returnValue] = getFundReturns(returns);
            return productId ? (
              <FundItem
                fundName={fund.fundLegalName}
                imgUrl={fund.logoImgUrl}
                key={productId}
                minLumsumAmount={fund.minAmount}
                minSipAmount={fund.minSipAmount}
                productId={productId}
                rating={fund.morningStarRating}
                returnLabel={returnLabel}
                returnValue={returnValue}
              />
            ) : null;
          })}
        </View>
      )}
    </QueryView>
  );
});
