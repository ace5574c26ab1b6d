import type { FolioType } from '@/app/destinations/folioMode';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { buildFundCart, type Cart, NOT_SOLD } from '@/invest/cart';
import { InvestmentType, UseCase } from '@/names/schemaEnums';

type Fund = FundFieldsv2Fragment;

/** What the user already has in the fund. */
export interface Holding {
  hasUserInvestedOnFund?: boolean;
  existingSip?: number;
}

export const sipTypeOf = ({ monthlyPrimeSipEnabled }: Pick<Fund, 'monthlyPrimeSipEnabled'>): InvestmentType =>
  monthlyPrimeSipEnabled ? InvestmentType.PRIME_SIP_MF : InvestmentType.SIP_MF;

/** What one button orders that stands for both. */
export const singleChoice = (fund: Pick<Fund, 'lumpSumEnabled' | 'monthlyPrimeSipEnabled'>): InvestmentType =>
  fund.lumpSumEnabled ? InvestmentType.LUMPSUM_MF : sipTypeOf(fund);

/** The server asks for two buttons; a fund that takes only one kind of order has one all the same. */
export const hasTwoButtons = ({ renderInfo, lumpSumEnabled, sipEnabled }: Fund, singleCTA?: boolean): boolean =>
  !singleCTA && renderInfo.cta === 2 && lumpSumEnabled && sipEnabled;

export const REFUSAL_TEXTS = {
  notSold: NOT_SOLD,
  notForPractice: 'NFO and Dividend Funds are not available for Virtual Investments',
};

/** Why a press may not lead on. A regular plan comes first, for practice money too. */
export function refusalMessage(
  { purchaseMode, isNfo, planType, enabled }: Pick<Fund, 'purchaseMode' | 'isNfo' | 'planType' | 'enabled'>,
  folioType?: FolioType,
): 'regularPlan' | keyof typeof REFUSAL_TEXTS | undefined {
  if (purchaseMode === UseCase.REGULAR) return 'regularPlan';
  if (!enabled && folioType !== 'virtual') return 'notSold';
  return folioType === 'virtual' && (isNfo || planType !== 'GROWTH') ? 'notForPractice' : undefined;
}

export function cartOf(fund: Fund, type: InvestmentType, holding: Holding, folioType?: FolioType): Cart {
  const terms = { ...fund, productId: Number(fund.id) };
  return buildFundCart(terms, { ...holding, type, folioType, isinCode: fund.isin, planType: fund.planType });
}
