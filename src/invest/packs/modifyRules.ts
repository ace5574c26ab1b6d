import { NumberFormatUtils } from '@/services/numberFormat';
import { rupees } from '@/services/rupeeFormat';
import { modeOf, nearestMultiple, type PackFund, type PackFundAmounts } from './PacksFlowInvestmentDetailsScreenUtils';

/** The maximum for a single fund, in rupees. */
const MOST_OF_FUND = 100_000;

/** The error for a fund's amount. With `isMarked`, its field is marked red, too. */
export function amountProblem(fund: PackFund, isSipSelected: boolean) {
  const { adjustedAmount, minAmount, multipleAmount } = fund[modeOf(isSipSelected)];
  const amount = adjustedAmount ?? 0;
  if (amount < minAmount) return { isMarked: true, message: `Minimum: ${rupees(minAmount)}` };
  if (amount % (multipleAmount || 1) !== 0) {
    return { isMarked: true, message: `Amount should be in multiples of ${rupees(multipleAmount)}` };
  }
  if (amount <= MOST_OF_FUND) return undefined;
  const most = NumberFormatUtils.convertAmountToIndianFormat(MOST_OF_FUND);
  return { isMarked: false, message: `Amount can't be greater than ${most}` };
}

export const withAmount = (
  funds: readonly PackFund[],
  productId: string,
  isSipSelected: boolean,
  adjustedAmount: number,
): PackFund[] => {
  const mode = modeOf(isSipSelected);
  return funds.map((fund) =>
    fund.productId === productId ? { ...fund, [mode]: { ...fund[mode], adjustedAmount } } : fund,
  );
};

/** Calculates the shares from the amounts. If an amount is missing, the shares stay as they are. */
export function withShares(funds: readonly PackFund[], isSipSelected: boolean): PackFund[] {
  const mode = modeOf(isSipSelected);
  const amounts = funds.map((fund) => fund[mode].adjustedAmount ?? 0);
  const total = amounts.reduce((sum, amount) => sum + amount, 0);
  if (amounts.includes(0)) return [...funds];
  return funds.map((fund, place) => ({
    ...fund,
    [mode]: { ...fund[mode], defaultShares: ((amounts[place] ?? 0) * 100) / total },
  }));
}

/**
 * The new fund starts with the default amount and the share of the fund that it replaces, adapted to its own minimum
 * and step.
 */
function takeOver(newcomer: PackFundAmounts, former: PackFundAmounts): PackFundAmounts {
  const amount = former.defaultAmount ?? 0;
  const { minAmount, multipleAmount } = newcomer;
  const amounts =
    amount >= minAmount
      ? { defaultAmount: amount, adjustedAmount: nearestMultiple(amount, multipleAmount) }
      : { defaultAmount: minAmount, adjustedAmount: minAmount };
  return { ...newcomer, ...amounts, defaultShares: former.defaultShares };
}

/**
 * A fund can only replace one whose kinds of investment it takes, too: it stays in the pack when the user switches
 * between monthly and one-time.
 */
export const canReplace = (former: PackFund, newcomer: PackFund): boolean =>
  (['sip', 'lumpSum'] as const).every((mode) => newcomer[mode].enabled || !former[mode].enabled);

/** Replaces one fund by another and recalculates the shares for a SIP and for a one-time investment. */
export function replaceFund(funds: readonly PackFund[], productId: string, newcomer: PackFund): readonly PackFund[] {
  if (newcomer.productId === productId) return funds;
  const replaced = funds.map((fund) =>
    fund.productId === productId
      ? { ...newcomer, lumpSum: takeOver(newcomer.lumpSum, fund.lumpSum), sip: takeOver(newcomer.sip, fund.sip) }
      : fund,
  );
  return withShares(withShares(replaced, true), false);
}
