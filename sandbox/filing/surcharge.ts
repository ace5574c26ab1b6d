import { sum } from './money';

/** An income, divided by the rules for the surcharge. */
export interface TaxedIncome {
  ordinary: number;
  /** Gains with special rates, and dividends. */
  favoured: number;
}

/** The tax on each of these parts. */
export type Tax = TaxedIncome;

/** [income from, surcharge, whether gains and dividends count as part of the income] */
const STEPS = [
  [50_000_000, 0.37, false],
  [20_000_000, 0.25, false],
  [10_000_000, 0.15, true],
  [5_000_000, 0.1, true],
] as const;
const LARGEST_ON_FAVOURED = 0.15;

/**
 * Tax with surcharge. Above a step, the additional tax is never more than the additional income. To calculate this, the
 * income up to the step is assumed to contain gains and dividends first.
 */
function withSurcharge(income: TaxedIncome, taxOn: (income: TaxedIncome) => Tax): number {
  const tax = taxOn(income);
  const sizeOf = (hasAll: boolean) => income.ordinary + (hasAll ? income.favoured : 0);
  const step = STEPS.find(([from, , hasAll]) => sizeOf(hasAll) > from);
  if (!step) return tax.ordinary + tax.favoured;
  const [from, rate, hasAll] = step;
  const excess = sizeOf(hasAll) - from;
  const ofOrdinary = Math.min(excess, income.ordinary);
  const atStep = { ordinary: income.ordinary - ofOrdinary, favoured: income.favoured - (excess - ofOrdinary) };
  return Math.min(
    tax.ordinary * (1 + rate) + tax.favoured * (1 + Math.min(rate, LARGEST_ON_FAVOURED)),
    withSurcharge(atStep, taxOn) + excess,
  );
}

export function surchargeOn(income: TaxedIncome, taxOn: (income: TaxedIncome) => Tax): number {
  const { ordinary, favoured } = taxOn(income);
  const surcharge = withSurcharge(income, taxOn) - ordinary - favoured;
  // Rounded to paise first, since floating-point errors could make half a rupee slightly smaller.
  return Math.round(Number(surcharge.toFixed(2)));
}

/** Divides an amount in proportion to the parts, in whole rupees. The largest part gets the rounding difference. */
export function distribute(amount: number, parts: readonly number[]): number[] {
  const total = sum(parts) || 1;
  const shares = parts.map((part) => Math.round((amount * part) / total));
  shares[parts.indexOf(Math.max(...parts))]! += amount - sum(shares);
  return shares;
}
