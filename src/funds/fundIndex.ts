import { searchIndex } from '@/services/search';
import { ALGOLIA_FUND_INDEX } from '@/services/searchIndexes';
import type { SocialApprovalLabel } from '@/services/socialLabel';

type Figure = number | null;

/** A fund in the search index. Percentages are numbers like 12.5, amounts are in rupees. */
export interface FundRecord {
  productId: number;
  fundName: string;
  isinCode: string;
  /** Path on the asset host. */
  imageUrl: string | null;
  /** "4/5"; "0" or "0/5" without a rating. */
  morningStarRating: string | null;
  minAmount: Figure;
  minSipAmount: Figure;
  fundType: string;
  exitLoad: Figure;
  socialApprovalLabels: SocialApprovalLabel[] | null;
  modifiedDurationLong: Figure;
  creditQuality: string | null;
  YTM: Figure;
  fundMetaData?: {
    returns: Partial<
      Record<'return1mth' | 'return6m' | 'return1yr' | 'return3yr' | 'return5yr' | 'returnSinceInception', Figure>
    >;
    nav: Figure;
    aum: Figure;
    expenseRatio: Figure;
    differenceInReturn: Figure;
    fundRiskData: Partial<
      Record<'alpha1yr' | 'alpha3yr' | 'alpha5yr' | 'beta1yr' | 'beta3yr' | 'beta5yr', Figure>
    > | null;
  } | null;
}

/** The label of a fund's type. "HYBRID" is the only one that the search index has in capitals. */
export const typeLabel = (type: string) => (type === 'HYBRID' ? 'Hybrid' : type);

/** Groups of "attribute:value" conditions. A fund must meet one condition of each group that is not empty. */
export type FacetFilters = string[][];

interface KindOfFunds {
  category?: string | null;
  subCategories?: readonly (string | null)[] | null;
}

/** The filters for the funds of a category that can be bought in the app. */
export const filtersOfKind = ({ category, subCategories }: KindOfFunds): FacetFilters => [
  ['enabled:true'],
  ['purchaseMode:DIRECT'],
  [`fundType:${category ?? ''}`],
  (subCategories ?? []).map((name) => `categoryFilter.categoryFilterValue:${name}`),
];

interface SearchOptions {
  /** The search text. Without it, all funds that meet the filters are found. */
  text?: string;
  hitsPerPage?: number;
  /** The maximum number of funds of one fund house. */
  distinct?: number;
}

export async function searchFunds(
  indexName: string,
  facetFilters: FacetFilters,
  { text = '', ...amount }: SearchOptions = {},
) {
  const parameters = { hitsPerPage: 20, ...amount, facetFilters };
  const { hits } = await searchIndex<FundRecord>(indexName).search(text, parameters);
  return hits as FundRecord[];
}

/** The funds with these ISINs, in the same order. Funds that are missing in the index are left out. */
export async function findFunds(isinCodes: readonly (string | null | undefined)[]): Promise<FundRecord[]> {
  const codes = isinCodes.filter((code): code is string => Boolean(code));
  if (codes.length === 0) return [];
  const found = await searchIndex<FundRecord>(ALGOLIA_FUND_INDEX).getObjects(codes);
  return found.filter((fund) => fund !== null);
}
