import type { GetInvestmentTransactionsV2Query } from '@/api/documents/transactions.generated';
import type { GetAllVirtualInvestmentsQuery } from '@/api/documents/virtual.generated';
import { names } from '@/names/names';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { byAscending, byDescending } from '@/services/sorting';
import { getFundTags } from '../../fundTags';

/** The returns that the cards show in their last column. */
export const RenderOptions = names('ABSOLUTE_RETURNS', 'XIRR', 'ONE_DAY_RETURNS', 'ONE_MONTH_RETURNS');
export type RenderOption = keyof typeof RenderOptions;

export const SORT_OPTIONS = names(
  'ALPHABETICAL_ORDER',
  'CURRENT_VALUE_HIGH_TO_LOW',
  'CURRENT_VALUE_LOW_TO_HIGH',
  'FUNDS_WITH_SIPS_FIRST',
);
export type SortOption = keyof typeof SORT_OPTIONS;

export const SORT_OPTIONS_VALUES: Record<SortOption, { label: string; tag?: string }> = {
  ALPHABETICAL_ORDER: { label: 'Alphabetical Order' },
  CURRENT_VALUE_HIGH_TO_LOW: { label: 'Current Value  - ', tag: 'High to Low' },
  CURRENT_VALUE_LOW_TO_HIGH: { label: 'Current Value  - ', tag: 'Low to High' },
  FUNDS_WITH_SIPS_FIRST: { label: 'Funds with SIPs first' },
};

interface Returns {
  amount: number;
  percentage: number;
}

/** The data of one card, for real and for practice money. */
export interface InvestmentCardInfo {
  fundId: string;
  folioNumber: string;
  fundName: string;
  fundImageUrl: string;
  fundTags: readonly string[];
  currentValue: number;
  investedAmount: number;
  returns: Record<Exclude<RenderOption, 'XIRR'>, Returns>;
  xirr: number | null;
  sipsCount: number;
  includesImport: boolean;
  formerName: string;
  socialApprovalLabels: readonly SocialApprovalLabel[];
}

type Changes = Record<'RETURN_ONE_DAY' | 'RETURN_ONE_MONTH', number | null | undefined> | null;

interface Figures {
  returnValue?: number | null;
  returnPercentage?: number | null;
  returnMap?: Partial<NonNullable<Changes>> | null;
  percentReturnMap?: Partial<NonNullable<Changes>> | null;
}

const returnsOf = ({ returnValue, returnPercentage, returnMap, percentReturnMap }: Figures) => ({
  ABSOLUTE_RETURNS: { amount: returnValue ?? 0, percentage: returnPercentage ?? 0 },
  ONE_DAY_RETURNS: { amount: returnMap?.RETURN_ONE_DAY ?? 0, percentage: percentReturnMap?.RETURN_ONE_DAY ?? 0 },
  ONE_MONTH_RETURNS: { amount: returnMap?.RETURN_ONE_MONTH ?? 0, percentage: percentReturnMap?.RETURN_ONE_MONTH ?? 0 },
});

/** Leaves out folios that were sold. Imported units may have a value although their purchase price is unknown. */
export function getDataForRealInvestments({ investmentTransactionsV2 }: GetInvestmentTransactionsV2Query) {
  const holdings = investmentTransactionsV2?.investmentTransactions ?? [];
  return holdings
    .filter(({ currentAmount, investedAmount }) => (investedAmount ?? 0) > 0 || (currentAmount ?? 0) > 0)
    .map(
      (holding): InvestmentCardInfo => ({
        fundId: String(holding.product?.id ?? ''),
        folioNumber: holding.portfolio?.folioNumber ?? '',
        fundName: holding.product?.name ?? '',
        fundImageUrl: holding.product?.imageUrl ?? '',
        fundTags: getFundTags(holding),
        currentValue: holding.currentAmount ?? 0,
        investedAmount: holding.investedAmount ?? 0,
        returns: returnsOf(holding),
        xirr: holding.xirr ?? null,
        sipsCount: holding.sipsCount ?? 0,
        includesImport: holding.includeImports ?? false,
        formerName: (holding.product?.mergedFund && holding.product.formerName) || '',
        socialApprovalLabels: holding.product?.socialApprovalLabels ?? [],
      }),
    );
}

export function getDataForVirtualInvestments({ allVirtualInvestments }: GetAllVirtualInvestmentsQuery) {
  return (allVirtualInvestments ?? []).map(
    (holding): InvestmentCardInfo => ({
      fundId: String(holding.productId ?? ''),
      folioNumber: holding.folioNumber ?? '',
      fundName: holding.productName ?? '',
      fundImageUrl: holding.productImageUrl ?? '',
      fundTags: (holding.productTags ?? []).filter((tag) => !!tag) as string[],
      currentValue: holding.currentAmount ?? 0,
      investedAmount: holding.investedAmount ?? 0,
      returns: returnsOf(holding),
      xirr: holding.xirr ?? null,
      sipsCount: holding.sipMetaData?.count ?? 0,
      includesImport: false,
      formerName: '',
      socialApprovalLabels: [],
    }),
  );
}

/** Returns a new list. Equal entries keep their order, and an unknown option changes nothing. */
export function onOptionSelected(option: string, cards: readonly InvestmentCardInfo[]): InvestmentCardInfo[] {
  const list = [...cards];
  if (option === SORT_OPTIONS.ALPHABETICAL_ORDER) return byAscending(list, 'fundName', 'string', true);
  if (option === SORT_OPTIONS.CURRENT_VALUE_HIGH_TO_LOW) return byDescending(list, 'currentValue');
  if (option === SORT_OPTIONS.CURRENT_VALUE_LOW_TO_HIGH) return byAscending(list, 'currentValue');
  if (option === SORT_OPTIONS.FUNDS_WITH_SIPS_FIRST) return byDescending(list, 'sipsCount');
  return list;
}

const PRESENTATIONS: Record<RenderOption, { key: string; icon: string; next: RenderOption }> = {
  ABSOLUTE_RETURNS: { key: 'Absolute Returns', icon: 'icon-selection-right', next: RenderOptions.XIRR },
  XIRR: { key: 'Annual (XIRR)  ', icon: 'icon-selection-bottom', next: RenderOptions.ONE_DAY_RETURNS },
  ONE_DAY_RETURNS: { key: '1 day returns', icon: 'icon-selection-left', next: RenderOptions.ONE_MONTH_RETURNS },
  ONE_MONTH_RETURNS: { key: '1 month returns', icon: 'icon-selection-top', next: RenderOptions.ABSOLUTE_RETURNS },
};

/** The label and the icon of the switch at the bottom. */
export const getKeyIconPair = (option: RenderOption) => PRESENTATIONS[option];
export const getNext = (option: RenderOption): RenderOption => PRESENTATIONS[option].next;

/** Undefined for an unknown text, which a link or an older version of the app may contain. */
export const readRenderOption = (text: string | null | undefined): RenderOption | undefined =>
  text && Object.hasOwn(RenderOptions, text) ? (text as RenderOption) : undefined;
