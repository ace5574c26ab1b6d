import { searchIndex } from '@/services/search';
import { ALGOLIA_FUND_INDEX } from '@/services/searchIndexes';
import type { SocialApprovalLabel } from '@/services/socialLabel';

type Figure = number | null;

/** A fund as the hosted search keeps it. Percentages are numbers like 12.5, amounts are rupees. */
export interface FundRecord {
  productId: number;
  fundName: string;
  isinCode: string;
  /** Below the asset host. */
  imageUrl: string | null;
  /** "4/5"; "0" or "0/5" without a rating. */
  morningStarRating: string | null;
  minAmount: number;
  minSipAmount: number;
  fundType: string;
  exitLoad: Figure;
  socialApprovalLabels: SocialApprovalLabel[] | null;
  modifiedDurationLong: Figure;
  creditQuality: string | null;
  YTM: Figure;
  fundMetaData: {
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
  };
}

/** All groups must hold; a group holds when one of its "attribute:value" texts does, an empty one always. */
export type FacetFilters = string[][];

interface KindOfFunds {
  category?: string | null;
  subCategories?: readonly (string | null)[] | null;
}

/** The funds of one kind that can be bought here. */
export const filtersOfKind = ({ category, subCategories }: KindOfFunds): FacetFilters => [
  ['enabled:true'],
  ['purchaseMode:DIRECT'],
  [`fundType:${category ?? ''}`],
  (subCategories ?? []).map((name) => `categoryFilter.categoryFilterValue:${name}`),
];

interface Wish {
  /** What the user, or a card, looks for; all that the filters let through without it. */
  text?: string;
  hitsPerPage?: number;
  /** At most so many funds of one house. */
  distinct?: number;
}

export async function searchFunds(indexName: string, facetFilters: FacetFilters, { text = '', ...amount }: Wish = {}) {
  const parameters = { hitsPerPage: 20, ...amount, facetFilters };
  const { hits } = await searchIndex<FundRecord>(indexName).search(text, parameters);
  return hits as FundRecord[];
}

/** In the order of the codes; a fund that the index does not know is left out. */
export async function findFunds(isinCodes: readonly (string | null | undefined)[]): Promise<FundRecord[]> {
  const known = isinCodes.filter((code): code is string => Boolean(code));
  if (known.length === 0) return [];
  const found = await searchIndex<FundRecord>(ALGOLIA_FUND_INDEX).getObjects(known);
  return found.filter((fund) => fund !== null);
}
