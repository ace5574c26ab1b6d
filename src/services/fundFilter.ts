import type { Range } from '@/names/options';

/** What the advanced fund filter has set; the values are keys of `filterOptions`. */
export interface FundFilters {
  categoryList?: readonly string[];
  planTypes?: readonly string[];
  exitLoad?: { yes?: boolean; no?: boolean } | null;
  fundHouses?: readonly string[];
  socialApprovalLabels?: readonly { id: string | number; labelName: string }[];
  fundSize?: Range | null;
  minAmount?: Range | null;
  rating?: string | null;
  returns?: Range | null;
}

export function isFilterEmpty(filter: FundFilters): boolean {
  const { categoryList, planTypes, fundHouses, socialApprovalLabels, ...choices } = filter;
  const lists = [categoryList, planTypes, fundHouses, socialApprovalLabels];
  return lists.every((list) => !list?.length) && Object.values(choices).every((choice) => !choice);
}
