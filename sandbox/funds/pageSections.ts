import type { ComparisonType } from '@/names/schemaEnums';
import { addMonths, momentOf } from '../days';
import { aheadOfCategory, bondsOf, COMPARISON, offerState, risksOf, STAMP_DUTY } from './figures';
import { managersOf, portfolioOf } from './holdings';
import type { Market } from './market';
import type { Fund } from './table';
import { round } from './values';

interface Insight {
  type: ComparisonType;
  title: string;
  tooltip: string[] | null;
  message: string;
  fund: string;
  catgory: string | null;
}

function insight(
  type: ComparisonType,
  title: string,
  message: string,
  tooltip: string,
  own: number | null,
  average: number | null,
): Insight[] {
  // The app would call a fund better that only equals its category.
  if (own === null || own === average) return [];
  return [
    { type, title, message, tooltip: [tooltip], fund: String(own), catgory: average === null ? null : String(average) },
  ];
}

function insightsOf(market: Market, fund: Fund): Insight[] {
  const risks = risksOf(market, fund);
  const bonds = bondsOf(fund);
  if (bonds) {
    const others = market.peers(fund.subCategory).flatMap((peer) => bondsOf(peer) ?? []);
    const average = (read: (of: NonNullable<typeof bonds>) => number) =>
      round(others.reduce((sum, other) => sum + read(other), 0) / others.length);
    return [
      {
        type: 'CREDIT_RATING',
        title: 'Credit rating',
        tooltip: ['How surely the borrowers behind most of the bonds pay back.'],
        message: 'Most of the money is lent to borrowers of this grade.',
        fund: bonds.credit,
        catgory: null,
      },
      ...insight(
        'YIELD_MATURITY',
        'Yield to maturity',
        'What the bonds bring a year when they are held to their end.',
        'A higher yield can also mean a higher risk.',
        bonds.yield,
        average((other) => other.yield),
      ),
      ...insight(
        'MODIEFIED_DURATION',
        'Modified duration',
        'How strongly the value reacts when interest rates change.',
        'When rates rise by 1%, the value falls by about this many percent.',
        bonds.years,
        average((other) => other.years),
      ),
    ];
  }
  const lead = aheadOfCategory(market, fund, 'year3');
  return [
    ...insight(
      'ALPHA',
      'Alpha',
      'Return beyond the category over three years.',
      'Above 0 the fund beat its category.',
      lead,
      0,
    ),
    ...insight(
      'SHARPE',
      'Sharpe ratio',
      'Return for the risk taken.',
      'The higher, the more the fund earned for its risk.',
      risks.sharpe,
      risks.averageSharpe,
    ),
    ...insight(
      'BETA',
      'Beta',
      'How strongly the fund swings.',
      'Above 1 it swings more than its category.',
      risks.beta,
      1,
    ),
  ];
}

export function questionsAbout(fund: Fund) {
  const [percentage, days] = fund.kind.exitLoad;
  const rupees = (amount: number) => `₹ ${amount.toLocaleString('en-IN')}`;
  const ways = [
    ...(fund.takesSip ? [`${rupees(fund.minSip)} a month as a SIP`] : []),
    ...(fund.takesLumpsum ? [`${rupees(fund.minLumpsum)} at once`] : []),
    ...(fund.minFurther ? [`${rupees(fund.minFurther)} if you hold it already`] : []),
  ];
  return [
    {
      question: `What is the least that I can invest in ${fund.name}?`,
      answer: `${ways.join(', or ')}.`,
    },
    {
      question: 'When can I take my money out?',
      answer: fund.lockIn
        ? 'Each investment is locked in for three years, because it saves tax under section 80C.'
        : percentage
          ? `On any working day. Within ${days} days of an investment, ${percentage}% is kept as exit load.`
          : 'On any working day, without exit load.',
    },
    {
      question: 'Do I pay a commission?',
      answer:
        fund.mode === 'DIRECT'
          ? 'No. This is a direct plan; the fund house keeps its expense ratio and nothing else.'
          : 'Not on what you invest now: it goes into the direct plan of this fund, which has no commission.',
    },
  ];
}

function houseOf({ id, house }: Fund, origin: string) {
  return {
    image: house.logo,
    name: house.name,
    description: `${house.name} has managed money for investors in India since ${house.founded}, today in ${house.schemes} schemes.`,
    totalSchemes: house.schemes,
    aum: house.crore * 10_000_000,
    rank: house.rank,
    website: `${origin}/pages/scheme-documents/${id}`,
  };
}

/** The collapsible sections of a fund's page. Null for sections without content. */
export function sectionsOf(market: Market, fund: Fund, origin: string) {
  const today = market.today();
  const weights = (list: { name: string; weight: number }[]) =>
    list.map(({ name, weight }) => ({ type: name, weightage: weight }));
  const isNew = offerState(fund, today) !== null;
  return {
    faqs: { title: 'Frequently asked questions', faqs: questionsAbout(fund) },
    compareSBFD: isNew ? null : { title: 'Returns calculator', ...COMPARISON },
    holdingsSector() {
      if (isNew) return null;
      const { holdings, sectors, instruments } = portfolioOf(fund);
      return {
        title: 'Holdings and sectors',
        holdings: holdings.map(({ name, weight }) => ({ name, weighting: weight })),
        sectors: weights(sectors),
        holdingGroups: weights(instruments),
      };
    },
    fundManagerAndAMC: {
      title: 'Fund manager and fund house',
      fundManager: managersOf(fund).map(({ name, years }) => {
        const start = Math.max(addMonths(today, -12 * years), Math.min(fund.launch, today));
        return { name, image: null, startDate: String(momentOf(start).getTime()), tenure: `${years} years` };
      }),
      amc: houseOf(fund, origin),
    },
    chargesMF: {
      title: 'Charges',
      purchase: { stampDuty: STAMP_DUTY, expenseRatio: fund.expense },
      redemption: fund.kind.exitLoad[0],
    },
    compareTopFunds: isNew ? null : { title: 'Compare with top funds' },
    insights() {
      const insights = insightsOf(market, fund);
      const { volatility, averageVolatility } = risksOf(market, fund);
      if (isNew || insights.length === 0) return null;
      return {
        title: 'Fund insights',
        finalizedStdDev: volatility,
        finalizedStdDevCatgory: averageVolatility,
        insights,
      };
    },
    dividendDetails: fund.dividends === 'NONE' ? null : { title: 'Dividend history' },
  };
}
