import type { FundFieldsv2Fragment } from '@/funds/documents.generated';

type Similar = NonNullable<NonNullable<FundFieldsv2Fragment['similarFunds']>[number]>;

/** A column of the comparison: an entry of the similar funds, or the page's own fund in the same form. */
export type ComparedFund = Omit<Similar, '__typename' | 'productId' | 'cagr5Y' | 'rating' | 'risk'> & {
  productId: string | number;
};

const OTHERS = 2;
/** Among the facts of a fund. */
const EXIT_LOAD = 2;

/** "ELSS" is an abbreviation, "EQUITY" a word in capitals. */
const categoryName = (category: string) =>
  category === 'ELSS' ? category : category.charAt(0) + category.slice(1).toLowerCase();

function ownColumn(fund: FundFieldsv2Fragment): ComparedFund {
  const { id, name, image, nav, aum, category, returns, latestNav, collapsibleInfo } = fund;
  const { alpha1Y, alpha3Y, alpha5Y } = fund;
  const exitLoad = Number(fund.info?.[EXIT_LOAD]?.value?.slice(0, -1));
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

/** The page's fund, then those that resemble it most. */
export function comparedFunds(fund: FundFieldsv2Fragment): ComparedFund[] {
  const others = (fund.similarFunds ?? []).slice(0, OTHERS);
  return [ownColumn(fund), ...others.filter((other) => other !== null)];
}
