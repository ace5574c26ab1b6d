import type { PortfolioInvestmentInfo } from './DashboardTabUtils';

/**
 * One page of further figures about the portfolio. The XIRR has no amount, a dividend has no percentage, and an unknown
 * return has neither.
 */
export interface ReturnsPage {
  key: string;
  amount: number | null;
  percentage: number | null;
  /** Money received, which is neither gain nor loss. */
  isDividend?: boolean;
}

type Returns = Pick<
  PortfolioInvestmentInfo,
  | 'xirr'
  | 'returnsOneDayValue'
  | 'returnsOneDayPercentage'
  | 'returnsOneMonthValue'
  | 'returnsOneMonthPercentage'
  | 'dividendAmount'
>;

export function getReturnsPages(info: Returns): ReturnsPage[] {
  const pages: ReturnsPage[] = [];
  if (info.xirr !== null) pages.push({ key: 'XIRR (Annual Returns)', amount: null, percentage: info.xirr });
  pages.push({ key: '1 Day Returns', amount: info.returnsOneDayValue, percentage: info.returnsOneDayPercentage });
  if (info.dividendAmount) {
    pages.push({ key: 'Overall Dividend ', amount: info.dividendAmount, percentage: null, isDividend: true });
  }
  if (info.returnsOneMonthValue !== null) {
    const { returnsOneMonthValue: amount, returnsOneMonthPercentage: percentage } = info;
    pages.push({ key: '1 Month Returns', amount, percentage });
  }
  return pages;
}

/** The portfolio's data for the analytics events of its cards. */
export const getInvestmentDetails = (info: PortfolioInvestmentInfo) => ({
  currentValue: info.currentAmount,
  investedValue: info.investedAmount,
  overAllReturns: info.returnValue,
  xirr: info.xirr,
  oneDayReturns: info.returnsOneDayValue,
  oneDayReturnsPercentage: info.returnsOneDayPercentage,
  oneMonthReturns: info.returnsOneMonthValue,
  oneMonthReturnsPercentage: info.returnsOneMonthPercentage,
  navLastUpdatedAt: info.navLastUpdatedAt,
});
