import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { Pager } from '@/ui/widgets/Pager';
import { InkCard } from '../InkCard';
import { Xirr } from '../Xirr';
import type { PortfolioInvestmentInfo } from './DashboardTabUtils';
import { getInvestmentDetails, getReturnsPages, type ReturnsPage } from './returnsPages';

const PAGE_HEIGHT = 52;

const styles = StyleSheet.create({
  card: { marginHorizontal: DIMENS.margin, padding: DIMENS.padding, paddingBottom: DIMENS.paddingMedium },
  top: { flexDirection: 'row', gap: DIMENS.margin },
  left: { flex: 1 },
  value: { marginTop: DIMENS.tinyMargin },
  sign: { fontSize: 16 },
  invested: { marginTop: DIMENS.smallMargin },
  right: { alignItems: 'center', gap: DIMENS.smallMargin },
  returns: { alignItems: 'center', borderRadius: DIMENS.radius8, padding: DIMENS.mediumPadding },
  line: { height: 1, marginVertical: DIMENS.marginMedium },
  pager: { flexDirection: 'row', alignItems: 'center' },
  pages: { flex: 1, height: PAGE_HEIGHT },
  page: { alignItems: 'center', justifyContent: 'center', height: PAGE_HEIGHT },
  arrow: {
    width: DIMENS.actionableHeight,
    height: DIMENS.actionableHeight,
    marginHorizontal: -DIMENS.marginMedium,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

const WHOLE = { decimals: 0 } as const;
const RATE = { upTo: 2 } as const;

function Figure({ amount, percentage, isDividend }: ReturnsPage) {
  if (isDividend) return <Amount color={Color.Success} decimals={RATE} type={TextType.Headline4} value={amount} />;
  if (amount === null) return <Xirr type={TextType.Headline4} value={percentage} />;
  return <Change decimals={RATE} percent={percentage} sum={amount} sumDecimals={0} type={TextType.Headline4} />;
}

interface ReturnsPagerProps {
  info: PortfolioInvestmentInfo;
}

function ReturnsPager({ info }: ReturnsPagerProps) {
  const pages = getReturnsPages(info);
  const [chosen, setPage] = useState(0);
  const page = Math.min(chosen, pages.length - 1);
  const arrow = (label: 'Left' | 'Right') => {
    const next = (page + (label === 'Left' ? pages.length - 1 : 1)) % pages.length;
    const extraInfo = {
      label,
      header: pages[page]?.key,
      investmentDetails: getInvestmentDetails(info),
      viewLabel: pages[next]?.key,
    };
    return (
      <Touchable
        accessibilityLabel={label}
        onPress={() => setPage(next)}
        style={styles.arrow}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo }}
      >
        <Icon color={Color.Text1} name={label === 'Left' ? 'chevron-left' : 'chevron-right'} />
      </Touchable>
    );
  };
  return (
    <View style={styles.pager}>
      {arrow('Left')}
      <Pager onPage={setPage} page={page} style={styles.pages}>
        {pages.map((one) => (
          <View key={one.key} style={styles.page}>
            <TextView color={Color.Text2} type={TextType.Tag}>
              {one.key.trim()}
            </TextView>
            <Figure {...one} />
          </View>
        ))}
      </Pager>
      {arrow('Right')}
    </View>
  );
}

function Content({ info }: { info: PortfolioInvestmentInfo }) {
  const theme = useTheme();
  return (
    <>
      <View style={styles.top}>
        <View style={styles.left}>
          <TextView color={Color.Text2} type={TextType.Tag}>
            Current Value
          </TextView>
          <Amount {...WHOLE} style={styles.value} type={TextType.Headline2} value={info.currentAmount} />
          <TextView color={Color.Text3} type={TextType.Tag}>{`as on ${info.navLastUpdatedAt}`}</TextView>
          <TextView style={styles.invested} type={TextType.Subtitle2}>
            {`Invested: ${rupees(info.investedAmount, WHOLE)}`}
          </TextView>
        </View>
        <View style={styles.right}>
          <TextView color={Color.Text2} type={TextType.Tag}>
            Overall Returns
          </TextView>
          <View style={[styles.returns, { backgroundColor: theme[Color.BG18] }]}>
            <Change
              decimals={RATE}
              isStacked
              percent={info.returnPercentage}
              style={{ textAlign: 'center' }}
              sum={info.returnValue}
              sumDecimals={0}
            />
          </View>
        </View>
      </View>
      <View style={[styles.line, { backgroundColor: theme[Color.Border1] }]} />
      <ReturnsPager info={info} />
    </>
  );
}

/** What the portfolio is worth, what was put in, and how it has gone. */
export const DashboardTabPortfolioInvestmentInfoComponent = ({
  investmentInfo,
}: {
  investmentInfo: PortfolioInvestmentInfo;
}) => (
  <InkCard style={styles.card}>
    <Content info={investmentInfo} />
  </InkCard>
);
