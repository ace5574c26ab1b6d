import { aheadOfCategory, bondsOf, offerState, risksOf, savedByDirectPlan } from './figures';
import { categoryOf } from './kinds';
import { labelsOf } from './labels';
import type { Market } from './market';
import type { Fund } from './table';

/** "4/5", "0" for a fund without rating, and null for a new offer. */
export const starsOf = ({ rating, offer }: Fund): string | null => (rating ? `${rating}/5` : offer ? null : '0');

/** The smallest amounts that a new investor can invest, each only if the fund takes such an investment. */
export const minimumsOf = ({ takesLumpsum, minLumpsum, takesSip, minSip }: Fund) => ({
  minAmount: takesLumpsum ? minLumpsum : null,
  minSipAmount: takesSip ? minSip : null,
});

function metaDataOf(market: Market, fund: Fund) {
  const returns = market.returns(fund);
  const [percentage, days] = fund.kind.exitLoad;
  return {
    nav: market.valueOn(fund, market.today()),
    expenseRatio: fund.expense,
    differenceInReturn: savedByDirectPlan(fund),
    exitLoad: { days, percentage },
    returns: {
      return1day: returns.day,
      return1wk: returns.week,
      return1mth: returns.month1,
      return3mth: returns.month3,
      return6m: returns.month6,
      return1yr: returns.year1,
      return3yr: returns.year3,
      return5yr: returns.year5,
      return10yr: returns.year10,
      returnSinceInception: returns.all,
    },
  };
}

/** A fund as `InvestmentProducts`. */
export function productOf(market: Market, fund: Fund) {
  const fundMetaData = metaDataOf(market, fund);
  return {
    fundName: fund.name,
    productId: fund.id,
    planType: fund.plan,
    imageUrl: fund.house.logo,
    isinCode: fund.isin,
    ...minimumsOf(fund),
    monthlyPrimeSipEnabled: fund.takesSipPlus,
    weeklyPrimeSipEnabled: false,
    biWeeklyPrimeSipEnabled: false,
    minSubsequentAmount: fund.minFurther,
    sipMultipleAmount: fund.sipStep,
    lumpsumMultipleAmount: fund.lumpsumStep,
    purchaseMode: fund.mode,
    maxSipAmount: fund.maxSip,
    maxLumpsumAmount: fund.maxLumpsum,
    exitLoad: fundMetaData.exitLoad.percentage,
    category: categoryOf(fund),
    subCategory: fund.subCategory,
    allowedSipDates: fund.sipDates,
    fundType: fund.kind.type,
    alternateProductId: fund.directPlan,
    socialApprovalLabels: labelsOf(market, fund),
    categoryFilter: [{ categoryFilterKey: 'subCategory', categoryFilterValue: fund.subCategory }],
    morningStarRating: starsOf(fund),
    // The older fund page cuts off further decimals, the newer one rounds.
    currentNav: Number(fundMetaData.nav.toFixed(2)),
    enabled: fund.onSale,
    sipEnabled: fund.takesSip,
    lumpSumEnabled: fund.takesLumpsum,
    fundMetaData,
    nfo: offerState(fund, market.today()) !== null,
  };
}

/** A fund as a record of the hosted search. All filters are applied to this record. */
export function indexRecordOf(market: Market, fund: Fund) {
  const product = productOf(market, fund);
  const { beta } = risksOf(market, fund);
  const bonds = bondsOf(fund);
  return {
    ...product,
    objectID: fund.isin,
    issuingAuthority: fund.house.key,
    modifiedDurationLong: bonds?.years ?? null,
    creditQuality: bonds?.credit ?? null,
    YTM: bonds?.yield ?? null,
    fundMetaData: {
      ...product.fundMetaData,
      aum: fund.size,
      morningStarRating: fund.rating,
      fundRiskData: {
        alpha1yr: aheadOfCategory(market, fund, 'year1'),
        alpha3yr: aheadOfCategory(market, fund, 'year3'),
        alpha5yr: aheadOfCategory(market, fund, 'year5'),
        beta1yr: beta,
        beta3yr: beta,
        beta5yr: beta,
      },
    },
  };
}

export type FundIndexRecord = ReturnType<typeof indexRecordOf>;
