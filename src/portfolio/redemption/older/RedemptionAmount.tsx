import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { Button, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { FootBar } from '@/ui/widgets/FootBar';
import { ItemHead } from '@/ui/widgets/ItemRow';
import { Page } from '@/ui/widgets/Page';
import { useDistinctFolio } from '../../useDistinctFolio';
import { formatDecimalPlaces } from '../redemptionEntry';
import type { HoldingToRedeem } from '../redemptionParams';

export type RedemptionAmountParams = Pick<HoldingToRedeem, 'investmentTransaction'>;

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.largeMargin },
  amount: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  button: { margin: 0 },
});

/** Asks how much of a holding is to be sold; the next screen checks it. */
export default function RedemptionAmount() {
  const { navigate } = useNavigation();
  const { investmentTransaction } = useParams<'REDEMPTION_AMOUNT'>();
  const { product, portfolio, redeemableAmount } = investmentTransaction;
  const { fundName, imageUrl, category, subCategory } = product.referProduct;
  const folio = useDistinctFolio({ productId: product.id, folioNumber: portfolio.folioNumber });
  const [text, setText] = useState(String(redeemableAmount ?? 0));
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <ItemHead folio={folio} kind={[category, subCategory]} logo={imageUrl} name={fundName} />
        <View style={styles.amount}>
          <TextView type={TextType.Headline2}>₹</TextView>
          <AutoGrowInput
            accessibilityLabel="Amount to redeem"
            holds="rupeesAndPaise"
            onChangeText={(typed) => setText(typed && formatDecimalPlaces(typed, 2))}
            placeholder="0"
            textType={TextType.Headline2}
            value={text}
          />
        </View>
        <TextView color={Color.Text3} style={styles.centred} type={TextType.Tag}>
          {`Maximum redeemable amount: ₹ ${NumberFormatUtils.formatRupee(String(redeemableAmount ?? NO_FIGURE))}`}
        </TextView>
      </ScrollView>
      <FootBar>
        <Button
          label="NEXT"
          onPress={() => navigate(RouteNames.REDEMPTION_ESTIMATE, { investmentTransaction, amount: text })}
          style={styles.button}
          trackPress={false}
        />
      </FootBar>
    </Page>
  );
}
