import type { PackInfo } from '@/invest/packs/PacksFlowInvestmentDetailsScreenUtils';
import { calculateLumpsumFutureValue, calculateSipFutureValue } from '@/services/futureValue';

export type Kind = 'sip' | 'lumpSum';
/** The calculator's amount in rupees, for each way to invest. */
export type Amounts = Readonly<Record<Kind, number>>;

export const MAX_AMOUNT = 40_000;
/** The yearly returns in percent of a pack for which the server names none. */
export const DEFAULT_RETURNS = 1;

const rounded = (value: number) => String(Number(value.toFixed(6)));

/** "10-14%" */
export const rangeOf = (returns: number) => `${rounded(returns - 2)}-${rounded(returns + 2)}%`;

interface Estimate {
  kind: Kind;
  amount: number;
  years: number;
  returns: number | null | undefined;
}

export function estimate({ kind, amount, years, returns }: Estimate): number {
  const grow = kind === 'sip' ? calculateSipFutureValue : calculateLumpsumFutureValue;
  return grow(amount, years, returns || DEFAULT_RETURNS);
}

/** The pack for the invest screen: the calculator's amount is its default amount, unless it is 0 or below the minimum. */
export function packWithAmount(packInfo: PackInfo, kind: Kind, amounts: Amounts): PackInfo {
  const rules = packInfo[kind];
  const isEnough = amounts[kind] > 0 && amounts[kind] >= rules.minAmount;
  const defaultAmount = isEnough ? amounts[kind] : rules.defaultAmount;
  return { ...packInfo, [kind]: { ...rules, defaultAmount } };
}
