import { sum } from './money';

/** An income by the way it is taxed. */
export interface TaxedIncome {
  /** At the rates of the slabs. */
  ordinary: number;
  /** Gains, at rates of their own. */
  special: number;
}

/** Tax by the same halves. */
export type Tax = TaxedIncome;

/** [income from, surcharge, whether gains count as part of the income] */
const STEPS = [
  [50_000_000, 0.37, false],
  [20_000_000, 0.25, false],
  [10_000_000, 0.15, true],
  [5_000_000, 0.1, true],
] as const;
const LARGEST_ON_GAINS = 0.15;

/**
 * Tax and surcharge together. Whoever earns a little more than a step never pays more for it than that little; the
 * income up to the step then consists of the gains first.
 */
function withSurcharge(income: TaxedIncome, taxOn: (income: TaxedIncome) => Tax): number {
  const tax = taxOn(income);
  const sizeOf = (hasGains: boolean) => income.ordinary + (hasGains ? income.special : 0);
  const step = STEPS.find(([from, , hasGains]) => sizeOf(hasGains) > from);
  if (!step) return tax.ordinary + tax.special;
  const [from, rate, hasGains] = step;
  const excess = sizeOf(hasGains) - from;
  const ofOrdinary = Math.min(excess, income.ordinary);
  const atStep = { ordinary: income.ordinary - ofOrdinary, special: income.special - (excess - ofOrdinary) };
  return Math.min(
    tax.ordinary * (1 + rate) + tax.special * (1 + Math.min(rate, LARGEST_ON_GAINS)),
    withSurcharge(atStep, taxOn) + excess,
  );
}

export function surchargeOn(income: TaxedIncome, taxOn: (income: TaxedIncome) => Tax): number {
  const { ordinary, special } = taxOn(income);
  return Math.round(withSurcharge(income, taxOn) - ordinary - special);
}

/** Shares an amount out in proportion to the parts, in whole rupees; the largest takes what rounding leaves. */
export function shareOut(amount: number, parts: readonly number[]): number[] {
  const total = sum(parts) || 1;
  const shares = parts.map((part) => Math.round((amount * part) / total));
  shares[parts.indexOf(Math.max(...parts))]! += amount - sum(shares);
  return shares;
}
