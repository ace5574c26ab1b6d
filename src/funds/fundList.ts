import type { FundType } from '@/names/fundTypes';
import type { FundFilters } from '@/services/fundFilter';
import { getFundReturns } from '@/services/fundUtils';
import { ALGOLIA_FUND_INDEX } from '@/services/searchIndexes';
import { type FacetFilters, type FundRecord, filtersOfKind } from './fundIndex';

/** The filter of `FundListScreen`. */
export type FundListFilter = Required<Pick<FundFilters, 'fundHouses'>> & { exitLoad: { yes: boolean; no: boolean } };

export const NO_FILTER: FundListFilter = { fundHouses: [], exitLoad: { yes: false, no: false } };

export function facetFiltersOf(
  { category, subCategory }: Pick<FundType, 'category' | 'subCategory'>,
  { fundHouses, exitLoad }: FundListFilter,
): FacetFilters {
  const exitLoads = [exitLoad.yes && '-0', exitLoad.no && '0'].filter((value) => value !== false);
  return [
    ...filtersOfKind({ category, subCategories: subCategory }),
    fundHouses.map((key) => `issuingAuthority:${key}`),
    exitLoads.map((value) => `fundMetaData.exitLoad.percentage:${value}`),
  ];
}

/** The number of filters in use. Several fund houses count as one. */
export const filterCount = ({ fundHouses, exitLoad }: FundListFilter) =>
  Number(exitLoad.yes || exitLoad.no) + Number(fundHouses.length > 0);

/** A list that is sorted by three-year returns shows these, any other list those over a fund's longest period. */
export function listedReturn(sortKey: string, figures: FundRecord['fundMetaData']) {
  const returns = figures?.returns;
  if (sortKey === ALGOLIA_FUND_INDEX) return { returnLabel: '3yr Return', returnValue: returns?.return3yr };
  const [returnLabel, returnValue] = getFundReturns(returns);
  return { returnLabel, returnValue };
}
