import { portfolioOf } from './holdings';
import type { Market } from './market';
import { productOf, starsOf } from './records';
import type { Fund } from './table';
import { round } from './values';

/** A group of funds that is bought as a whole. */
export interface Pack {
  readonly id: string;
  readonly title: string;
  readonly story: string;
  readonly description: readonly string[];
  /** The share of each fund in percent. */
  readonly weights: readonly (readonly [fundId: number, percent: number])[];
  readonly takesLumpsum: boolean;
}

const pack = (
  id: string,
  title: string,
  story: string,
  description: readonly string[],
  weights: Pack['weights'],
  takesLumpsum = true,
): Pack => ({ id, title, story, description, weights, takesLumpsum });

const WATCHED = 'Reviewed every quarter. You are told before anything changes.';

/** Links and cards in the app refer to all of these ids. */
export const PACKS: readonly Pack[] = [
  pack(
    '51',
    'Steady Growth Pack',
    'Large companies first, with room to grow',
    ['For money you can spare for five years', 'Spread over more than one fund house', WATCHED],
    [
      [433, 50],
      [1002, 30],
      [648, 20],
    ],
  ),
  pack(
    '74',
    'First Salary Pack',
    'Small amounts, whole market',
    ['Open from a few hundred rupees a month', 'Two index funds with low costs', WATCHED],
    [
      [1022, 60],
      [1024, 40],
    ],
  ),
  pack(
    '86',
    'House of Your Own Pack',
    'For a down payment in five to seven years',
    ['Shares for growth, bonds against bad years', 'The share of bonds keeps falls small', WATCHED],
    [
      [1044, 50],
      [1040, 30],
      [549, 20],
    ],
  ),
  pack(
    '87',
    'Rainy Day Pack',
    'For money you may need soon',
    ['For three to six months of expenses', 'Part of it can be in your bank at once', 'No exit load'],
    [
      [546, 60],
      [68, 40],
    ],
  ),
  pack(
    '88',
    'Retirement Pack',
    'Twenty years and more',
    ['Smaller companies, for those who can wait', 'Expect falls, and years of patience', WATCHED],
    [
      [431, 40],
      [1008, 35],
      [383, 25],
    ],
    false,
  ),
  pack(
    '91',
    "Children's Education Pack",
    'For fees that are due in ten years',
    ['Grows with the cost of education', 'Moves to bonds when the day comes near', WATCHED],
    [
      [1013, 60],
      [1045, 40],
    ],
  ),
  pack(
    '94',
    'World Pack',
    'Companies beyond India',
    ['Another currency and other markets', 'Fits beside funds that you already have', WATCHED],
    [
      [1029, 50],
      // Too young for the returns of three or five years, so the pack has none either.
      [1031, 50],
    ],
  ),
  pack(
    '95',
    'Calm Income Pack',
    'More than a deposit, with little unrest',
    ['Bonds of the state and of strong companies', 'For one to three years', WATCHED],
    [
      [1040, 50],
      [1038, 30],
      [1048, 20],
    ],
  ),
  pack(
    '96',
    'Tax Saver Pack',
    'Up to ₹ 1,50,000 a year under section 80C',
    ['Locked in for three years, the shortest of all ways to save tax', 'Two funds with different styles', WATCHED],
    [
      [395, 60],
      [1033, 40],
    ],
  ),
  pack(
    '97',
    'Tax Saver Plus Pack',
    'Save tax now, keep growing afterwards',
    ['Half counts under section 80C', 'The other half is free at any time', WATCHED],
    [
      [380, 50],
      [648, 50],
    ],
  ),
];

/** The smallest amount for which each fund gets at least its own minimum. */
function minimumOf(
  funds: readonly { fund: Fund; percent: number }[],
  of: (fund: Fund) => number,
  step: number,
): number {
  const needed = Math.max(...funds.map(({ fund, percent }) => (of(fund) * 100) / percent));
  return Math.ceil(needed / step - 1e-9) * step;
}

/** The weighted yearly return of the funds. Null if one of them is too young. */
function weightedReturn(parts: readonly (readonly [value: number | null, percent: number])[]): number | null {
  if (parts.some(([value]) => value === null)) return null;
  return round(parts.reduce((sum, [value, percent]) => sum + ((value ?? 0) * percent) / 100, 0));
}

/** A pack as `BucketResponse`. */
export function bucketOf(market: Market, { id, title, story, description, weights, takesLumpsum }: Pack) {
  const funds = weights.flatMap(([fundId, percent]) => {
    const fund = market.fund(fundId);
    return fund ? [{ fund, percent }] : [];
  });
  const products = funds.map(({ fund }) => productOf(market, fund));
  const brought = (period: 'return6m' | 'return1yr' | 'return3yr' | 'return5yr') =>
    weightedReturn(funds.map(({ percent }, index) => [products[index]!.fundMetaData.returns[period], percent]));
  const sipStep = Math.max(...funds.map(({ fund }) => fund.sipStep));
  const lumpsumStep = Math.max(...funds.map(({ fund }) => fund.lumpsumStep));
  const sectors = new Map<string, number>();
  for (const { fund, percent } of funds) {
    for (const { name, weight } of portfolioOf(fund).sectors) {
      sectors.set(name, (sectors.get(name) ?? 0) + (weight * percent) / 100);
    }
  }
  const five = brought('return5yr');
  return {
    bucketId: id,
    enabled: true,
    products,
    sections: {
      title,
      story,
      description,
      packMinSipAmount: minimumOf(funds, ({ minSip }) => minSip, sipStep),
      packMinLumpsumAmount: takesLumpsum ? minimumOf(funds, ({ minLumpsum }) => minLumpsum, lumpsumStep) : null,
      packMaxSipAmount: null,
      packMaxLumpsumAmount: null,
      packSipMultipleAmount: sipStep,
      packLumpsumMultipleAmount: lumpsumStep,
      fundWeights: funds.map(({ fund, percent }) => ({ productId: fund.id, weightPercentage: percent })),
      highlights: description.map((text) => ({ thumbnail: null, text })),
      bucketId: id,
      rating: {
        rating: starsOf(funds[0]!.fund),
        returnLabel: five === null ? '3 yr return' : '5 yr return',
        returns: five ?? brought('return3yr'),
      },
      planSummary: {
        planData: {
          aum: funds.reduce((sum, { fund }) => sum + fund.size, 0),
          returns: {
            return6m: brought('return6m'),
            return1yr: brought('return1yr'),
            return3yr: brought('return3yr'),
            return5yr: five,
          },
          sectoralData: [...sectors]
            .map(([type, weightage]) => ({ type, weightage: round(weightage) }))
            .sort((a, b) => b.weightage - a.weightage),
          insights: [{ title: 'Funds', value: String(funds.length) }],
          highlight: { title: 'Risk', value: funds[0]!.fund.kind.risk },
        },
      },
      otherPlans: { plans: PACKS.filter((other) => other.id !== id).map((other) => other.id) },
    },
  };
}

/** A pack for lists and cards, with up to `mostHouses` of its fund houses. */
export function packSummary(market: Market, pack: Pack, mostHouses: number) {
  const { sections, products } = bucketOf(market, pack);
  const houses = new Set(products.map(({ productId }) => market.fund(productId)?.house.name ?? ''));
  return {
    id: pack.id,
    name: pack.title,
    description: pack.story,
    returnsLabel: sections.rating.returnLabel,
    returnsPercent: sections.rating.returns,
    houses: [...houses].slice(0, mostHouses),
  };
}
