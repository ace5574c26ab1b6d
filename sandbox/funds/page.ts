import { ComponentType } from '@/names/schemaEnums';
import { addMonths, type Day, isoDay, momentOf } from '../days';
import { dividendsOf, paidSince } from './dividends';
import { aheadOfCategory, doublingTime, offerDetails, offerState, savedByDirectPlan } from './figures';
import { categoryOf } from './kinds';
import { labelsOf } from './labels';
import type { Market } from './market';
import { sectionsOf } from './pageSections';
import { pick } from './pseudoRandom';
import { QUOTES } from './quotes';
import { minimumsOf, starsOf } from './records';
import { similarTo } from './similar';
import type { Fund } from './table';
import { type DailyValues, type Returns, round } from './values';

const { HEADER, CHART, INFO, MINI_INSIGHTS, COLLAPSIBLE, SIMILAR_FUNDS, QUOTE, NFO_DETAIL } = ComponentType;

const inCrore = (rupees: number) => `₹ ${Math.round(rupees / 10_000_000).toLocaleString('en-IN')} Cr`;

function periods(returns: Returns) {
  return {
    return1M: returns.month1,
    return3M: returns.month3,
    return6M: returns.month6,
    return1Y: returns.year1,
    return3Y: returns.year3,
    return5Y: returns.year5,
    return10Y: returns.year10,
    returnALL: returns.all,
  };
}

function curve(values: DailyValues, today: Day) {
  const points = (from: Day) => values.since(from).map(({ day, value }) => ({ x: isoDay(day), y: round(value, 4) }));
  return { all: points(0), year: points(addMonths(today, -12)) };
}

function factsOf(fund: Fund) {
  const [percentage, days] = fund.kind.exitLoad;
  const exitLoad = percentage
    ? [`${percentage}% of the amount when you redeem within ${days === 365 ? 'a year' : `${days} days`}.`]
    : null;
  const lockIn = fund.lockIn > 0 ? [{ key: 'Lock-in', value: '3 years', icon: 'lock', tooltip: null }] : [];
  return [
    { key: 'Fund size', value: fund.size ? inCrore(fund.size) : 'New', icon: 'money-bag-02', tooltip: null },
    {
      key: 'Expense ratio',
      value: `${fund.expense}%`,
      icon: 'briefcase',
      tooltip: ['What the fund house keeps each year.', 'It is already taken off the NAV.'],
    },
    { key: 'Exit load', value: `${percentage}%`, icon: 'exit-load', tooltip: exitLoad },
    { key: 'Risk', value: fund.kind.risk, icon: 'warning', tooltip: null },
    ...lockIn,
  ];
}

function similarRecord(market: Market, fund: Fund) {
  const { return10Y: _, ...returns } = periods(market.returns(fund));
  return {
    productId: fund.id,
    name: fund.name,
    image: fund.house.logo,
    cagr5Y: returns.return5Y,
    expenseRatio: fund.expense,
    risk: fund.kind.risk,
    rating: starsOf(fund),
    category: categoryOf(fund),
    nav: market.valueOn(fund, market.today()),
    navChangePercent: market.returns(fund).day,
    exitLoad: fund.kind.exitLoad[0],
    ...returns,
    aum: fund.size,
    alpha1Y: aheadOfCategory(market, fund, 'year1'),
    alpha3Y: aheadOfCategory(market, fund, 'year3'),
    alpha5Y: aheadOfCategory(market, fund, 'year5'),
  };
}

function layoutOf(fund: Fund, isNew: boolean) {
  const section = (type: string, isOpen = false) => ({ type, isOpen });
  return {
    cta: fund.takesSip && fund.takesLumpsum && !fund.oneButton ? 2 : 1,
    componentOrder: isNew
      ? [HEADER, NFO_DETAIL, COLLAPSIBLE, QUOTE]
      : [HEADER, CHART, INFO, MINI_INSIGHTS, COLLAPSIBLE, SIMILAR_FUNDS, QUOTE],
    collapsibleOrder: [
      section('COMPARE_SBFD', true),
      ...(fund.dividends === 'NONE' ? [] : [section('DIVIDEND_DETAILS')]),
      section('HOLDING_SECTOR'),
      section('INSIGHTS'),
      section('COMPARE_TOP_FUNDS'),
      section('CHARGE_MF'),
      section('FUND_MANAGER'),
      section('FAQ'),
    ],
  };
}

function highlightsOf(market: Market, fund: Fund) {
  const lead = aheadOfCategory(market, fund, 'year3');
  const highlights = [];
  if (lead !== null && lead > 0) {
    highlights.push({
      title: 'Ahead of its category',
      insight: `${lead} percentage points a year over three years`,
      image: 'trending-up',
    });
  }
  if (fund.lockIn) {
    highlights.push({ title: 'Saves tax', insight: 'Up to ₹ 1,50,000 a year under section 80C', image: 'umbrella' });
  }
  if (!fund.kind.exitLoad[0] && !fund.lockIn) {
    highlights.push({ title: 'Free to leave', insight: 'No exit load, on any working day', image: 'check-circle' });
  }
  return highlights;
}

/** The time names the period of its return, since the page may show the return of another period. */
function doublesIn({ year5, year3, year1 }: Returns): string | null {
  const [percent, period] = year5 !== null ? [year5, '5-year'] : year3 !== null ? [year3, '3-year'] : [year1, '1-year'];
  const time = doublingTime(percent);
  return time && `Doubles in ${time} at its ${period} pace`;
}

/** A fund as `FundDetailv2`. Expensive fields are functions, so that they are calculated only when they are queried. */
export function pageOf(market: Market, fund: Fund, origin = '') {
  const today = market.today();
  const hasValues = market.hasValues(fund);
  const nav = market.valueOn(fund, today);
  const returns = market.returns(fund);
  const state = offerState(fund, today);
  const averages = market.averageReturns(fund.subCategory);
  const dividends = dividendsOf(market, fund);
  return {
    renderInfo: layoutOf(fund, state !== null),
    socialApprovalLabels: labelsOf(market, fund),
    alternateProductId: fund.directPlan,
    altDividendProdId: fund.otherDividendPlan,
    monthlyPrimeSipEnabled: fund.takesSipPlus,
    weeklyPrimeSipEnabled: false,
    biWeeklyPrimeSipEnabled: false,
    name: fund.name,
    image: fund.house.logo,
    id: String(fund.id),
    isin: fund.isin,
    // For a new fund offer, also after it has closed, this is the price of the offer.
    nav: state ? fund.firstValue : nav,
    aum: fund.size,
    disclaimer: [
      'Mutual fund investments are subject to market risks. Read all scheme related documents carefully.',
      'Past performance is no promise of future returns.',
    ],
    doublesIn: () => doublesIn(returns),
    purchaseMode: fund.mode,
    ...minimumsOf(fund),
    minSubsequentAmount: fund.minFurther,
    maxSipAmount: fund.maxSip,
    maxLumpsumAmount: fund.maxLumpsum,
    sipMultipleAmount: fund.sipStep,
    lumpsumMultipleAmount: fund.lumpsumStep,
    enabled: fund.onSale,
    subCategory: fund.subCategory,
    category: categoryOf(fund),
    allowInvestment: fund.onSale && (state === null || state === 'LIVE'),
    differenceInReturn: savedByDirectPlan(fund),
    categoryName: `${categoryOf(fund)}: ${fund.subCategory}`,
    alpha1Y: aheadOfCategory(market, fund, 'year1'),
    alpha3Y: aheadOfCategory(market, fund, 'year3'),
    alpha5Y: aheadOfCategory(market, fund, 'year5'),
    allowedSipDates: fund.sipDates,
    sipEnabled: fund.takesSip,
    lumpSumEnabled: fund.takesLumpsum,
    latestNav() {
      if (!hasValues) return null;
      const values = market.values(fund);
      const before = values.on(values.last - 1) ?? nav;
      return {
        dayEndDate: String(momentOf(values.last).getTime()),
        dayEndNav: nav,
        navChange: round(nav - before, 4),
        navChangePercent: round((nav / before - 1) * 100),
      };
    },
    tags: [fund.mode === 'DIRECT' ? 'Direct' : 'Regular', categoryOf(fund), fund.subCategory]
      .filter((name, index, all) => all.indexOf(name) === index)
      .map((name) => ({ name, tooltip: null })),
    info: factsOf(fund),
    returns: fund.returnsKnown && hasValues ? periods(returns) : null,
    returnsCategory: periods(averages),
    miniInsights: () => highlightsOf(market, fund),
    similarFunds: () => similarTo(market, fund).map((other) => similarRecord(market, other)),
    quote: pick(QUOTES, fund.id),
    collapsibleInfo: () => sectionsOf(market, fund, origin),
    fundPerformaceData: () => (hasValues ? curve(market.values(fund), today) : null),
    catgPerformaceData: () => (hasValues ? curve(market.averageValues(fund.subCategory), today) : null),
    singleCTA: fund.oneButton,
    isNfo: state !== null,
    nfoDetails: offerDetails(fund, today),
    dividendHistory: dividends
      .filter(({ day }) => day > addMonths(today, -60))
      .map(({ day, amount }) => ({ dividendValue: amount, date: isoDay(day) })),
    planType: fund.plan,
    dividendFrequency: fund.dividends,
    launchDate: isoDay(fund.launch),
    accumulatedDividends: {
      dividend1yr: paidSince(dividends, addMonths(today, -12)),
      dividend3yr: paidSince(dividends, addMonths(today, -36)),
      dividend5yr: paidSince(dividends, addMonths(today, -60)),
      dividend10yr: paidSince(dividends, addMonths(today, -120)),
    },
    showDividendCalculator: fund.dividends !== 'NONE',
  };
}
