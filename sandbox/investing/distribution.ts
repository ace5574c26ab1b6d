import { portfolioOf } from '../funds/holdings';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import type { Holding } from './holdings';
import { unitsIn } from './ledger';

const CATEGORY: Record<Fund['kind']['type'], string> = {
  Equity: 'Equity',
  ELSS: 'Tax Saver',
  Debt: 'Debt',
  HYBRID: 'Hybrid',
};

/** How a fund's shares are divided between large, mid-size and small companies, in percent. */
const SIZES: Partial<Record<Fund['subCategory'], readonly [large: number, mid: number, small: number]>> = {
  'Large Cap': [88, 10, 2],
  Index: [100, 0, 0],
  'Large & Mid Cap': [52, 42, 6],
  'Mid Cap': [16, 72, 12],
  'Small Cap': [6, 22, 72],
};
const MIXED = [68, 22, 10] as const;

interface Part {
  category: string;
  weight: number;
}

const sectorsOf = (fund: Fund): Part[] => {
  const { sectors, instruments } = portfolioOf(fund);
  const rest = instruments.filter(({ name }) => name !== 'Equity');
  return [...sectors, ...rest].map(({ name, weight }) => ({ category: name, weight }));
};

function sizesOf(fund: Fund): Part[] {
  if (fund.kind.type === 'Debt') return [];
  const [large, mid, small] = SIZES[fund.subCategory] ?? MIXED;
  return [
    { category: 'Large Cap', weight: large },
    { category: 'Mid Cap', weight: mid },
    { category: 'Small Cap', weight: small },
  ];
}

/** The distribution of holdings over sectors, categories and sizes of companies, in percent, the largest first. */
export function distributionOf(market: Market, holdings: readonly Holding[]) {
  const today = market.today();
  const units = new Map<Fund, number>();
  for (const { fund, lots } of holdings) units.set(fund, (units.get(fund) ?? 0) + unitsIn(lots));
  const over = (partsOf: (fund: Fund) => Part[]) => {
    const rupees = new Map<string, number>();
    for (const [fund, held] of units) {
      const worth = held * market.valueOn(fund, today);
      for (const { category, weight } of partsOf(fund)) {
        rupees.set(category, (rupees.get(category) ?? 0) + (worth * weight) / 100);
      }
    }
    const whole = [...rupees.values()].reduce((sum, part) => sum + part, 0);
    return [...rupees]
      .map(([category, part]) => ({ category, weightage: round((part / whole) * 100) }))
      .filter(({ weightage }) => weightage > 0)
      .sort((a, b) => b.weightage - a.weightage);
  };
  return {
    sectorDistribution: over(sectorsOf),
    categoryDistribution: over((fund) => [{ category: CATEGORY[fund.kind.type], weight: 100 }]),
    marketCapAllocation: over(sizesOf),
  };
}
