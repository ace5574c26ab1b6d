import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { FundLogos } from '@/portfolio/FundLogos';
import { ValueCard } from '@/portfolio/ValueCard';
import { getFormattedDate } from '@/services/dates';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { getThemeConfig } from '@/ui/theme/themeConfig';
import { Amount } from '@/ui/widgets/Amount';
import { BalanceRow, wholeRupees } from './BalanceRow';
import { overallReturns, type ReturnText, returnPages } from './returnTexts';
import type { FolioInfo } from './VirtualPortfolioLandingPageUtils';

interface InvestInfoCardProps {
  data: FolioInfo;
  style?: StyleProp<ViewStyle>;
  onMyTransactionsPress: () => void;
  onMyInvestmentsPress: () => void;
}

/** The opacity (hexadecimal) of the coloured background of the overall returns. */
const TINT_OPACITY = '10';

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    paddingHorizontal: DIMENS.paddingMedium,
  },
  investments: { minHeight: DIMENS.actionableHeight, marginTop: DIMENS.marginMedium, borderRadius: DIMENS.radius12 },
  transactions: { minHeight: 56, marginTop: DIMENS.marginMedium, borderTopWidth: 1, borderBottomWidth: 1 },
  grow: { flex: 1 },
  centred: { textAlign: 'center' },
});

const Overall = ({ amount, percentage, color }: ReturnText) => (
  <TextView color={color} style={styles.centred} type={TextType.Action}>
    {percentage ? `${amount}\n${percentage}` : amount}
  </TextView>
);

const Figure = ({ amount, percentage, color }: ReturnText) => (
  <TextView color={color} type={TextType.Headline4}>
    {amount}
    {percentage ? (
      <TextView color={color} type={TextType.Body1}>
        {` ${percentage}`}
      </TextView>
    ) : null}
  </TextView>
);

/** The value and returns of the practice portfolio, with links to its investments and its orders. */
export const VirtualPortfolioInvestInfoCard = memo(function VirtualPortfolioInvestInfoCard({
  data,
  style,
  onMyTransactionsPress,
  onMyInvestmentsPress,
}: InvestInfoCardProps) {
  const theme = useTheme();
  const summary = data.investmentsSummary;
  const overall = overallReturns(data);
  const tracking = (label: string) => ({
    eventName: EVENT_CARD_CLICKED,
    extraInfo: { label, investmentDetails: data },
  });
  const tint = getThemeConfig('night')[overall.color === Color.Text13 ? Color.Success : Color.Error] + TINT_OPACITY;
  return (
    <View style={style}>
      <BalanceRow balance={data.availableMoney} />
      <ValueCard
        day={getFormattedDate(data.navLastUpdatedAt, true)}
        details={data}
        invested={wholeRupees(data.investedValue)}
        pages={returnPages(data).map(({ label, ...texts }) => ({ key: label, figure: <Figure {...texts} /> }))}
        returns={<Overall {...overall} />}
        tint={tint}
        value={<Amount type={TextType.Headline2} value={data.currentValue} />}
      />
      <Touchable
        onPress={onMyInvestmentsPress}
        style={[styles.row, styles.investments, { backgroundColor: theme[Color.TagBG] }]}
        testID="vfolio-info-invs"
        trackingData={tracking('My Investments')}
      >
        <Icon color={Color.WarningText1} name="money-bag-02" size={20} />
        <TextView type={TextType.Action}>{`My Investments (${summary?.investmentsCount ?? 0})`}</TextView>
        {summary ? (
          <FundLogos count={summary.investmentsCount ?? 0} ground={Color.BG} paths={summary.investmentUrls ?? []} />
        ) : null}
      </Touchable>
      <Touchable
        onPress={onMyTransactionsPress}
        style={[styles.row, styles.transactions, { borderColor: theme[Color.Border1] }]}
        testID="vfolio-info-trans"
        trackingData={tracking('My Transactions')}
      >
        <Icon name="transactions" size={24} />
        <TextView style={styles.grow} type={TextType.Action}>
          My Transactions
        </TextView>
        <Icon name="chevron-right" size={24} type="inactive" />
      </Touchable>
    </View>
  );
});
