import { atSpecialRates, type Gains } from './capitalGains';
import { atLeastZero, sum } from './money';
import type { RegimeType } from './schema.generated';
import { distribute, surchargeOn } from './surcharge';

/** [lower limit, rate on the income above it] */
type Slabs = readonly (readonly [from: number, rate: number])[];

const NEW_SLABS: Slabs = [
  [250_000, 0.05],
  [500_000, 0.1],
  [750_000, 0.15],
  [1_000_000, 0.2],
  [1_250_000, 0.25],
  [1_500_000, 0.3],
];
const REBATE = { income: 500_000, amount: 12_500 };
/** Tax-free part of long-term gains on listed shares and equity funds. */
const FREE_LONG_TERM_GAIN = 100_000;
const RATES = { longTermTen: 0.1, shortTermSpecial: 0.15, longTermTwenty: 0.2 } as const;

/** In the old regime, the tax-free income is higher from the ages of 60 and 80 on. */
function oldSlabs(age: number): Slabs {
  const free = age >= 80 ? 500_000 : age >= 60 ? 300_000 : 250_000;
  return [
    [free, 0.05],
    [500_000, 0.2],
    [1_000_000, 0.3],
  ];
}

function slabTax(income: number, slabs: Slabs): number {
  return sum(
    slabs.map(([from, rate], index) => {
      const until = slabs[index + 1]?.[0] ?? Number.POSITIVE_INFINITY;
      return rate * atLeastZero(Math.min(income, until) - from);
    }),
  );
}

/** Reduces the gains by the unused part of the tax-free income, those with the highest rate first. */
function afterFreeIncome(gains: Gains, unused: number): Gains {
  const left = { ...gains };
  for (const bucket of ['longTermTwenty', 'shortTermSpecial', 'longTermListed', 'longTermTen'] as const) {
    const used = Math.min(left[bucket], unused);
    left[bucket] -= used;
    unused -= used;
  }
  return left;
}

/** Tax by rate, without surcharge and cess. */
function taxByRate(ordinary: number, gains: Gains, slabs: Slabs) {
  const left = afterFreeIncome(gains, atLeastZero((slabs[0]?.[0] ?? 0) - ordinary));
  let rebate = ordinary + atSpecialRates(gains) <= REBATE.income ? REBATE.amount : 0;
  const afterRebate = (amount: number) => {
    const used = Math.min(amount, rebate);
    rebate -= used;
    return amount - used;
  };
  const normalTax = afterRebate(slabTax(ordinary, slabs));
  const at20 = afterRebate(RATES.longTermTwenty * left.longTermTwenty);
  const at15 = afterRebate(RATES.shortTermSpecial * left.shortTermSpecial);
  const onListed = afterRebate(RATES.longTermTen * left.longTermListed);
  // The rebate does not apply to these gains.
  const onEquity = RATES.longTermTen * atLeastZero(left.longTermTen - FREE_LONG_TERM_GAIN);
  return [normalTax, onListed + onEquity, at15, at20].map(Math.round) as [number, number, number, number];
}

interface Taxable {
  /** Income that is taxed by the slabs. */
  taxable: number;
  /** The part of it from dividends. Their surcharge is limited to that on gains. */
  dividends: number;
  gains: Gains;
}

/** Tax by rate, including the surcharge on large incomes, which forms don't show separately. */
export function taxOn({ taxable, dividends, gains }: Taxable, regime: RegimeType, age: number) {
  const slabs = regime === 'OLD_REGIME' ? oldSlabs(age) : NEW_SLABS;
  const favoured = dividends + atSpecialRates(gains);
  const taxes = taxByRate(taxable, gains, slabs);
  const surcharge = surchargeOn({ ordinary: taxable - dividends, favoured }, (income) => {
    const part = favoured > 0 ? income.favoured / favoured : 0;
    const smaller = Object.fromEntries(Object.entries(gains).map(([bucket, gain]) => [bucket, gain * part]));
    const atSlabs = income.ordinary + dividends * part;
    const [normal, ...others] = taxByRate(atSlabs, smaller as unknown as Gains, slabs);
    const onDividends = atSlabs > 0 ? (normal * dividends * part) / atSlabs : 0;
    return { ordinary: normal - onDividends, favoured: onDividends + sum(others) };
  });
  const [normalTax = 0, at10 = 0, at15 = 0, at20 = 0] = distribute(surcharge, taxes).map(
    (share, index) => share + (taxes[index] ?? 0),
  );
  return { normalTax, at10, at15, at20 };
}
