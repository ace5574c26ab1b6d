import { issuingAuthority } from '@/funds/fundHouses';
import type { FacetFilters } from '@/funds/fundIndex';
import { filterOptions, type Range } from '@/names/options';
import type { FundFilters } from '@/services/fundFilter';

export interface TranslatedFilters {
  facetFilters: FacetFilters;
  /** Groups of conditions. A fund must meet one of each group; the first group is always empty. */
  numericFilters: string[][];
  /** The number of options that the user has chosen. */
  count: number;
}

export const NO_FILTERS: TranslatedFilters = { facetFilters: [[]], numericFilters: [[]], count: 0 };

const DIVIDEND_PLANS = ['planType:DIVIDEND_REINVEST', 'planType:DIVIDEND_PAYOUT'];

const bounds = (attribute: string, { min, max }: Range) => [
  ...(min ? [[`${attribute}>=${min}`]] : []),
  ...(max ? [[`${attribute}<=${max}`]] : []),
];

/** Translates the filters into the conditions of the server and the search index. */
export function translateFilters(filters: FundFilters): TranslatedFilters {
  const { fundHouses = [], categoryList = [], socialApprovalLabels = [], planTypes = [] } = filters;
  const { exitLoad, rating, minAmount, returns, fundSize } = filters;
  const exitLoads = [exitLoad?.yes && '-0', exitLoad?.no && '0'].filter(Boolean);
  const lists = [fundHouses, categoryList, socialApprovalLabels, planTypes, exitLoads];
  return {
    facetFilters: [
      ['enabled:true'],
      ['purchaseMode:DIRECT'],
      ...(rating ? [[`fundMetaData.morningStarRating:${Number(rating)}`]] : []),
      fundHouses.map((key) => `issuingAuthority:${key}`),
      categoryList.map((key) => `fundType:${key}`),
      socialApprovalLabels.map(({ id }) => `socialApprovalLabels.id:${id}`),
      planTypes.flatMap((type) => (type === 'DIVIDEND' ? DIVIDEND_PLANS : `planType:${type}`)),
      exitLoads.map((value) => `fundMetaData.exitLoad.percentage:${value}`),
    ],
    numericFilters: [
      [],
      ...bounds('minSipAmount', minAmount ?? {}),
      ...bounds('fundMetaData.returns.return5yr', returns ?? {}),
      ...bounds('fundMetaData.aum', fundSize ?? {}),
    ],
    count:
      lists.reduce((sum, { length }) => sum + length, 0) +
      [rating, minAmount, returns, fundSize].filter(Boolean).length,
  };
}

const same = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Whether both find the same funds. */
export const hasSameConditions = (one: FundFilters, other: FundFilters) =>
  same(translateFilters(one), translateFilters(other));

/** The index of a filter's value in its options; -1 without a value, or if there is no such option. */
export const optionIndex = (options: readonly { key: unknown }[], value: unknown) =>
  value ? options.findIndex(({ key }) => same(key, value)) : -1;

const labelOf = (options: readonly { key: unknown; label: string }[], value: unknown) =>
  options[optionIndex(options, value)]?.label;

export interface FilterChip {
  label: string;
  icon?: string;
  /** The filters that are left when the user removes this one. */
  rest: FundFilters;
}

type ListField = 'categoryList' | 'planTypes' | 'fundHouses';
type SingleField = 'minAmount' | 'returns' | 'rating' | 'fundSize';

/** A chip for each chosen option, in the order in which they are shown. */
export function chipsOf(filters: FundFilters): FilterChip[] {
  const listed = (field: ListField, options: readonly { key: string; label: string }[]) =>
    (filters[field] ?? []).map((key) => ({
      label: labelOf(options, key) ?? key,
      rest: { ...filters, [field]: filters[field]?.filter((other) => other !== key) },
    }));
  const single = (field: SingleField, icon?: string) => {
    const options = field === 'minAmount' ? filterOptions.minInvestmentAmounts : filterOptions[field];
    const label = labelOf(options, filters[field]);
    return label ? [{ label, icon, rest: { ...filters, [field]: undefined } }] : [];
  };
  const labels = filters.socialApprovalLabels ?? [];
  return [
    ...listed('categoryList', filterOptions.categories),
    ...labels.map(({ id, labelName }) => ({
      label: labelName,
      rest: { ...filters, socialApprovalLabels: labels.filter((other) => other.id !== id) },
    })),
    ...listed('planTypes', filterOptions.types),
    ...single('minAmount'),
    ...single('returns'),
    ...single('rating', 'star-selected'),
    ...single('fundSize'),
    ...listed('fundHouses', issuingAuthority),
  ];
}

/** The filters as analytics record them. */
export function trackedFilters({ categoryList, fundHouses, rating, ...choices }: FundFilters) {
  const labels = (options: readonly { key: string; label: string }[], keys: readonly string[] = []) =>
    keys.map((key) => labelOf(options, key)).join(', ');
  return {
    category: labels(filterOptions.categories, categoryList),
    minAmount: labelOf(filterOptions.minInvestmentAmounts, choices.minAmount),
    returns: labelOf(filterOptions.returns, choices.returns),
    fundSize: labelOf(filterOptions.fundSize, choices.fundSize),
    rating: rating ? `${rating}.0` : undefined,
    fundHouse: labels(issuingAuthority, fundHouses),
  };
}
