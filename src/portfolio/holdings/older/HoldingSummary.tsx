import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { RupeeFormatUtils } from '@/services/rupeeFormat';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { ItemCard, type ItemFact } from '@/ui/widgets/ItemCard';
import type { HoldingToRedeem } from '../../redemption/redemptionParams';

/** A holding as the previous screen passes it. */
export interface InvestmentDetailsItem {
  productId: string;
  folioNumber: string;
  /** Decimal numbers as strings. */
  investedAmount: string;
  currentAmount: string;
  title: string;
  tags: readonly string[];
  imageUrl: string;
  /** Passed on to the redemption screens. */
  transaction: HoldingToRedeem['investmentTransaction'];
}

interface HoldingSummaryProps {
  title: string;
  tags: readonly string[];
  imageUrl: string | null | undefined;
  productId?: string;
  /** Set if the user holds the fund in another folio as well. */
  folio: string | undefined;
  facts: readonly ItemFact[];
  onCardClick: () => void;
}

const styles = StyleSheet.create({ panel: { padding: DIMENS.padding } });

export function getMoneyFacts({ investedAmount, currentAmount }: InvestmentDetailsItem): ItemFact[] {
  const [gain, percent] = RupeeFormatUtils.returnCalculator(Number(investedAmount), Number(currentAmount));
  return [
    { caption: 'Invested', value: <Amount value={investedAmount} /> },
    { caption: 'Current Value', value: <Amount value={currentAmount} /> },
    {
      caption: 'Returns',
      value: <Change decimals={{ upTo: 2 }} isStacked percent={percent} style={{ textAlign: 'right' }} sum={gain} />,
    },
  ];
}

/** The header of the older screens: the fund and three figures. */
export function HoldingSummary({ title, tags, imageUrl, productId, folio, facts, onCardClick }: HoldingSummaryProps) {
  const theme = useTheme();
  return (
    <View style={[styles.panel, { backgroundColor: theme[Color.BG2] }]}>
      <ItemCard
        facts={facts}
        folio={folio}
        hasChevron
        kind={tags}
        logo={imageUrl}
        name={title}
        onPress={onCardClick}
        trackingData={{ extraInfo: { fundName: title, product_id: productId } }}
      />
    </View>
  );
}
