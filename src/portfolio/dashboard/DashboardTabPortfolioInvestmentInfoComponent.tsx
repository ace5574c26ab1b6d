import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NO_FIGURE, rupees } from '@/services/rupeeFormat';
import { DIMENS } from '@/ui/theme/dimens';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { ValueCard } from '../ValueCard';
import { Xirr } from '../Xirr';
import type { PortfolioInvestmentInfo } from './DashboardTabUtils';
import { getInvestmentDetails, getReturnsPages, type ReturnsPage } from './returnsPages';

const WHOLE = { decimals: 0 } as const;
const RATE = { upTo: 2 } as const;

function Figure({ amount, percentage, isDividend }: ReturnsPage) {
  if (isDividend) return <Amount color={Color.Success} decimals={RATE} type={TextType.Headline4} value={amount} />;
  if (amount === null) return <Xirr type={TextType.Headline4} value={percentage} />;
  return <Change decimals={RATE} percent={percentage} sum={amount} sumDecimals={0} type={TextType.Headline4} />;
}

/** The value of the portfolio, the invested amount and the returns. */
export const DashboardTabPortfolioInvestmentInfoComponent = ({
  investmentInfo: info,
}: {
  investmentInfo: PortfolioInvestmentInfo;
}) => (
  <ValueCard
    day={info.navLastUpdatedAt || NO_FIGURE}
    details={getInvestmentDetails(info)}
    invested={rupees(info.investedAmount, WHOLE)}
    pages={getReturnsPages(info).map((page) => ({ key: page.key, figure: <Figure {...page} /> }))}
    returns={
      <Change
        decimals={RATE}
        isStacked
        percent={info.returnPercentage}
        style={{ textAlign: 'center' }}
        sum={info.returnValue}
        sumDecimals={0}
      />
    }
    style={{ marginHorizontal: DIMENS.margin }}
    value={<Amount {...WHOLE} type={TextType.Headline2} value={info.currentAmount} />}
  />
);
