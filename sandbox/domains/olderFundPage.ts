import { addMonths, type Day, isoDay, momentOf, parseIsoDay } from '../days';
import type { Context, Domain } from '../domain';
import { aheadOfCategory, bondsOf, risksOf } from '../funds/figures';
import { managersOf, portfolioOf } from '../funds/holdings';
import { categoryOf } from '../funds/kinds';
import { type Market, marketOf } from '../funds/market';
import { quoteAt } from '../funds/quotes';
import { minimumsOf, starsOf } from '../funds/records';
import { similarTo } from '../funds/similar';
import type { Fund } from '../funds/table';
import { averageOf, type DailyValues, round } from '../funds/values';

function returnsOf(market: Market, fund: Fund) {
  const { year10, year5, year3, year1, month6 } = market.returns(fund);
  return {
    return10yr: year10,
    return5yr: year5,
    return3yr: year3,
    return1yr: year1,
    return6mth: month6,
    categoryCode: fund.subCategory,
  };
}

function metadataOf(market: Market, fund: Fund) {
  const { holdings, sectors, instruments } = portfolioOf(fund);
  const aim = fund.kind.type === 'Debt' ? 'a regular income' : 'growth over the long run';
  const [percent, days] = fund.kind.exitLoad;
  const nav = market.valueOn(fund, market.today());
  const before = market.valueOn(fund, market.today() - 1);
  return {
    schemaMaster: {
      isin: fund.isin,
      fundLegalName: fund.name,
      categoryName: fund.subCategory,
      launchDate: market.hasValues(fund) ? isoDay(fund.launch) : null,
      investmentObjective: `The scheme aims at ${aim} by investing in the segment "${fund.subCategory}".`,
      aum: fund.size,
      exitLoad: [{ BreakpointUnit: 'Days', HighBreakpoint: days, Value: percent }],
    },
    returns: returnsOf(market, fund),
    latestNav: {
      navChange: round(nav - before, 4),
      dayEndNav: nav,
      dayEndDate: String(momentOf(market.today()).getTime()),
    },
    riskRatio: { riskLevel: fund.kind.risk },
    holdings: holdings.map(({ name, weight }) => ({ name, weighting: weight })),
    // A debt fund has no sectors.
    sectoralData: (sectors.length ? sectors : instruments).map(({ name, weight }) => ({
      type: name,
      weightage: weight,
    })),
    fundManagers: managersOf(fund).map(({ name }) => ({ name })),
    amcBasic: { firmName: fund.house.name },
    aboutData: { fundLogoUrl: fund.house.logo, managerLogoUrl: null, numFundsUnderAmc: fund.house.schemes },
  };
}

type Verdict = [ratingType: string, value: number | null, good: string, poor: string];

/** Ratings from 1 to 5, each with a sentence. None where the fund only equals the others. */
export function verdictsOn(market: Market, fund: Fund) {
  const { beta, sharpe, averageSharpe } = risksOf(market, fund);
  const bonds = bondsOf(fund);
  const verdicts: Verdict[] = [
    [
      'RETURN',
      aheadOfCategory(market, fund, 'year3'),
      'Returns lie above the category.',
      'Returns lie below the category.',
    ],
    ['BETA', beta && 1 - beta, 'The fund swings less than others.', 'The fund swings more than others.'],
    [
      'SHARPE',
      sharpe !== null && averageSharpe !== null ? sharpe - averageSharpe : null,
      'The fund earned more for its risk than others.',
      'The fund earned less for its risk than others.',
    ],
    ['YTM', bonds && bonds.yield - 6.5, 'The bonds bring a high yield.', 'The bonds bring a modest yield.'],
  ];
  return verdicts.flatMap(([ratingType, value, good, poor]) =>
    !value
      ? []
      : [
          {
            fundType: fund.kind.type,
            ratingType,
            rating: Math.min(5, Math.max(1, round(3 + value))),
            fundText: value >= 0 ? good : poor,
          },
        ],
  );
}

type Span = { startDate: string; endDate: string };

function curve(values: DailyValues, today: Day, { startDate, endDate }: Span) {
  const from = parseIsoDay(startDate.slice(0, 10)) ?? 0;
  const until = parseIsoDay(endDate.slice(0, 10)) ?? today;
  const all = values.since(from).filter(({ day }) => day <= until);
  const points = (list: typeof all) => list.map(({ day, value }) => ({ x: isoDay(day), y: round(value, 4) }));
  return { all: points(all), year: points(all.filter(({ day }) => day >= addMonths(today, -12))) };
}

const named = ({ world }: Context, isin: string) => marketOf(world).byIsin(isin);

type OfFund = Span & { fundId: string };
type OfFunds = Span & { listOfFunds?: (string | null)[] | null };

function fundCurve({ fundId, ...span }: OfFund, context: Context) {
  const market = marketOf(context.world);
  const fund = named(context, fundId);
  return fund && market.hasValues(fund) ? curve(market.values(fund), market.today(), span) : null;
}

function packCurve({ listOfFunds, ...span }: OfFunds, context: Context) {
  const market = marketOf(context.world);
  const funds = (listOfFunds ?? []).flatMap((isin) => (isin && named(context, isin)) || []);
  return funds.length ? curve(averageOf(funds.map((fund) => market.values(fund))), market.today(), span) : null;
}

const byDate = (found: ReturnType<typeof curve> | null) => found?.all.map(({ x, y }) => ({ date: x, nav: y })) ?? null;

export const domain: Domain = {
  name: 'olderFundPage',
  resolvers: {
    Query: {
      mfMetadata(_: unknown, { fundId }: { fundId: string }, context) {
        const fund = named(context, fundId);
        return fund ? metadataOf(marketOf(context.world), fund) : null;
      },
      mfRecommendations(_: unknown, { fundId }: { fundId: string }, context) {
        const market = marketOf(context.world);
        const fund = named(context, fundId);
        return (fund ? similarTo(market, fund) : []).map((other) => ({
          fundLegalName: other.name,
          logoImgUrl: other.house.logo,
          ...minimumsOf(other),
          morningStarRating: starsOf(other),
          productId: other.id,
          category: categoryOf(other),
          subCategory: other.subCategory,
          returns: returnsOf(market, other),
        }));
      },
      insights(_: unknown, { isin }: { isin: string }, context) {
        const fund = named(context, isin);
        return fund ? verdictsOn(marketOf(context.world), fund) : [];
      },
      historicalPerformance: (_: unknown, args: OfFund, context) => fundCurve(args, context),
      historicalPerformanceForPacks: (_: unknown, args: OfFunds, context) => packCurve(args, context),
      mfHistoricalPerformance: (_: unknown, args: OfFund, context) =>
        byDate(fundCurve(args, context))?.map((day) => ({
          ...day,
          id: `${args.fundId} ${day.date}`,
          isin: args.fundId,
        })),
      packHistoricalPerformance: (_: unknown, args: OfFunds, context) => byDate(packCurve(args, context)),
      getSimilarFundsForDashboardPortfolioFundDetailPage(
        _: unknown,
        args: { isinCodesForSimilarFunds?: string[] | null; userInvestedIsinCodes?: string[] | null },
        context,
      ) {
        const market = marketOf(context.world);
        const owned = args.userInvestedIsinCodes ?? [];
        const fundsForIsisns = (args.isinCodesForSimilarFunds ?? []).flatMap((isinCode) => {
          const fund = named(context, isinCode);
          const others = fund ? similarTo(market, fund, 8).filter(({ isin }) => !owned.includes(isin)) : [];
          const funds = others.slice(0, 5).map((other) => ({
            isinCode: other.isin,
            productId: other.id,
            fundName: other.name,
            imageUrl: other.house.logo,
            minLumsumAmount: other.minLumpsum,
            minSipAmount: other.minSip,
            returnKey: '3Y',
            returnValue: market.returns(other).year3,
            rating: other.rating || null,
          }));
          return fund ? [{ isinCode, funds }] : [];
        });
        return { fundsForIsisns };
      },
      getRandomQuotes: (_: unknown, _args: unknown, { world }) => quoteAt(world.clock.now()),
    },
  },
};
