import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { calculateLumpsumFutureValue, calculateSipFutureValue } from '@/services/futureValue';

type Fund = Pick<FundFieldsv2Fragment, 'returns' | 'returnsCategory'>;

export const DURATIONS = ['1Y', '3Y', '5Y', '10Y'] as const;
export type Duration = (typeof DURATIONS)[number];
export type Mode = 'Monthly SIP' | 'Lumpsum';

export const DEFAULT_AMOUNT = 5000;
export const MAX_AMOUNT = 1_00_000;

/** What replaces the missing returns of a young fund: those of its category, then its own over a shorter period. */
const REPLACEMENTS = {
  '1Y': ['fund 1'],
  '3Y': ['fund 3', 'category 3', 'fund 1'],
  '5Y': ['fund 5', 'category 5', 'fund 3', 'category 3', 'fund 1'],
  '10Y': ['fund 10', 'category 10', 'fund 5', 'category 5', 'fund 3', 'category 3', 'fund 1'],
} as const;

/** The yearly returns over a period in percent; 0 if there are none. */
export function ratesFor({ returns, returnsCategory }: Fund, duration: Duration) {
  const values = {
    'fund 1': returns?.return1Y,
    'fund 3': returns?.return3Y,
    'fund 5': returns?.return5Y,
    'fund 10': returns?.return10Y,
    'category 3': returnsCategory?.return3Y,
    'category 5': returnsCategory?.return5Y,
    'category 10': returnsCategory?.return10Y,
  };
  const category = returnsCategory?.[`return${duration}`];
  return { fund: REPLACEMENTS[duration].map((name) => values[name]).find(Boolean) ?? 0, category: category ?? 0 };
}

export interface Investment {
  mode: Mode;
  amount: number;
  duration: Duration;
}

/** The invested amount, and a function that computes the gain from a yearly rate. */
export function earnings({ mode, amount, duration }: Investment) {
  const years = Number.parseInt(duration, 10);
  const isMonthly = mode === 'Monthly SIP';
  const invested = isMonthly ? amount * 12 * years : amount;
  const grown = isMonthly ? calculateSipFutureValue : calculateLumpsumFutureValue;
  return { invested, gain: (rate: number) => (amount > 0 ? grown(amount, years, rate) - invested : 0) };
}

/** The rate that the user has typed; undefined if it is not between 0 and 100. */
export function typedRate(text: string): number | undefined {
  const rate = Number.parseFloat(text);
  return rate >= 0 && rate <= 100 ? rate : undefined;
}
