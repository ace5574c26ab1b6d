import type { FundFieldsv2Fragment } from '@/funds/documents.generated';

type Similar = NonNullable<NonNullable<FundFieldsv2Fragment['similarFunds']>[number]>;

/** A column of the comparison: an entry of the similar funds, or the page's own fund in the same form. */
export type ComparedFund = Omit<Similar, '__typename' | 'productId' | 'name' | 'cagr5Y' | 'rating' | 'risk'> &
  Pick<FundFieldsv2Fragment, 'name'> & { productId: string | number };

const SIMILAR_COUNT = 2;
/** The index of the exit load in a fund's `info`. */
const EXIT_LOAD_INDEX = 2;

/** "EQUITY" becomes "Equity", but "ELSS" is an abbreviation. */
const categoryName = (category: string) =>
  category === 'ELSS' ? category : category.charAt(0) + category.slice(1).toLowerCase();

function ownColumn(fund: FundFieldsv2Fragment): ComparedFund {
  const { id, name, image, nav, aum, category, returns, latestNav, collapsibleInfo } = fund;
  const { alpha1Y, alpha3Y, alpha5Y } = fund;
  const exitLoad = Number(fund.info?.[EXIT_LOAD_INDEX]?.value?.slice(0, -1));
  return {
    productId: id,
    name,
    image,
    nav,
    aum,
    category: category && categoryName(category),
    navChangePercent: latestNav?.navChangePercent ?? null,
    exitLoad: Number.isNaN(exitLoad) ? null : exitLoad,
    expenseRatio: collapsibleInfo?.chargesMF?.purchase?.expenseRatio ?? null,
    alpha1Y,
    alpha3Y,
    alpha5Y,
    return1M: returns?.return1M ?? 0,
    return6M: returns?.return6M ?? 0,
    return1Y: returns?.return1Y ?? 0,
    return3Y: returns?.return3Y ?? 0,
    return5Y: returns?.return5Y ?? 0,
    returnALL: returns?.returnALL ?? 0,
  };
}

/** The fund of the page, then the ones that are most similar to it. */
export function comparedFunds(fund: FundFieldsv2Fragment): ComparedFund[] {
  const others = (fund.similarFunds ?? []).slice(0, SIMILAR_COUNT);
  return [ownColumn(fund), ...others.filter((other) => other !== null)];
}
