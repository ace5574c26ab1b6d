import type { GetFundDividendTranscationQuery } from '@/api/documents/transactions.generated';
import { names } from '@/names/names';
import { PlanType } from '@/names/schemaEnums';

/** All dividends of one fund. */
export type FundDividendTransaction = NonNullable<GetFundDividendTranscationQuery['fundDividendTransactions']>[number];

export const DividendFilterType = names('all', 'payout', 'reinvest');
export type DividendFilterType = keyof typeof DividendFilterType;

const LABELS: Record<DividendFilterType, string> = {
  all: 'All Dividends',
  payout: 'Paid out',
  reinvest: 'Re-invested',
};

export const getLabelByFilter = (filter: DividendFilterType): string => LABELS[filter];

/** A fund with a growth plan that once paid a dividend is only listed under "all". */
export function filterUiList(list: readonly FundDividendTransaction[], filter: DividendFilterType) {
  if (filter === 'all') return list;
  const plan = filter === 'reinvest' ? PlanType.DIVIDEND_REINVEST : PlanType.DIVIDEND_PAYOUT;
  return list.filter(({ planType }) => planType === plan);
}

/** The sum of the known dividends; null if there are dividends, but none is known. */
export function getTotal(list: readonly FundDividendTransaction[]): number | null {
  const known = list.flatMap(({ dividendAmount }) => dividendAmount ?? []);
  return list.length > 0 && known.length === 0 ? null : known.reduce((sum, amount) => sum + amount, 0);
}
