import type { FolioType } from '@/app/navigation/types';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { buildFundCart, type Cart, NOT_SOLD } from '@/invest/cart';
import { InvestmentType, UseCase } from '@/names/schemaEnums';
import type { KindOfFund } from '@/services/fundUtils';

type Fund = FundFieldsv2Fragment;

/** What the user already has in the fund. */
export interface Holding {
  hasUserInvestedOnFund?: boolean;
  existingSip?: number;
}

export const sipTypeOf = ({ monthlyPrimeSipEnabled }: Pick<Fund, 'monthlyPrimeSipEnabled'>): InvestmentType =>
  monthlyPrimeSipEnabled ? InvestmentType.PRIME_SIP_MF : InvestmentType.SIP_MF;

/** What the user orders if there is a single button for SIP and lumpsum. */
export const singleChoice = (fund: Pick<Fund, 'lumpSumEnabled' | 'monthlyPrimeSipEnabled'>): InvestmentType =>
  fund.lumpSumEnabled ? InvestmentType.LUMPSUM_MF : sipTypeOf(fund);

/** Whether there is a button for each kind of order: the server must ask for both, and the fund must allow both. */
export const hasTwoButtons = ({ renderInfo, lumpSumEnabled, sipEnabled }: Fund, singleCTA?: boolean): boolean =>
  !singleCTA && renderInfo?.cta === 2 && lumpSumEnabled && sipEnabled;

export const REFUSAL_TEXTS = {
  notSold: NOT_SOLD,
  notForPractice: 'NFO and Dividend Funds are not available for Virtual Investments',
};

/** Why the fund cannot be bought; undefined if it can. Regular plans are refused for practice money, too. */
export function refusalReason(
  { purchaseMode, isNfo, planType, enabled }: Pick<Fund, 'isNfo' | 'planType' | 'enabled'> & KindOfFund,
  folioType?: FolioType,
): 'regularPlan' | keyof typeof REFUSAL_TEXTS | undefined {
  if (purchaseMode === UseCase.REGULAR) return 'regularPlan';
  if (!enabled && folioType !== 'virtual') return 'notSold';
  return folioType === 'virtual' && (isNfo || planType !== 'GROWTH') ? 'notForPractice' : undefined;
}

export function cartOf(fund: Fund, type: InvestmentType, holding: Holding, folioType?: FolioType): Cart {
  const terms = { ...fund, productId: Number(fund.id), name: fund.name ?? '', category: fund.category ?? '' };
  const plan = { isinCode: fund.isin ?? undefined, planType: fund.planType ?? undefined };
  return buildFundCart(terms, { ...holding, ...plan, type, folioType });
}
