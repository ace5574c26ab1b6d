import type { GetInvestmentDetailsQuery } from '@/api/documents/transactions.generated';
import { destination } from '@/app/navigation/destination';
import type { Destination } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { UseCase } from '@/names/schemaEnums';
import { getFundTags, type Holding } from '../fundTags';

export type FolioDetails = NonNullable<GetInvestmentDetailsQuery['getInvestmentDetails']>;
export type HoldingSip = NonNullable<Holding['sipsInfo']>[number];

/** The product ids of funds with instant redemption, as strings. */
export const ALLOWED_INSTANT_REDEMPTION_ID: readonly string[] = ['68', '546'];

/** The minimum of an instant redemption in rupees, by product id. */
export const MIN_AMOUNT_INSTANT_REDEMPTION: Readonly<Record<string, number>> = { 68: 1, 546: 1 };

export const productIdOf = ({ product }: Pick<Holding, 'product'>): string => String(product?.id ?? '');
export const folioOf = ({ portfolio }: Pick<Holding, 'portfolio'>): string => portfolio?.folioNumber ?? '';

/** The holding's data for analytics. */
export const getExtraInfo = (holding: Holding) => ({
  folioNumber: folioOf(holding),
  fundId: productIdOf(holding),
  fundName: holding.product?.name,
  investmentDetails: {
    currentValue: holding.currentAmount,
    investedValue: holding.investedAmount,
    overAllReturns: holding.returnValue,
  },
});

/** Where "Invest More" and a tap on the fund lead. */
export type InvestMoreStep = 'unavailable' | 'switchStatus' | 'switch' | 'fundPage' | 'invest';

export function investMoreStep(
  { partialOnboarded, sipSwitchInProgress, purchaseMode, sipsCount }: Holding,
  { isSwitchOffered, openFundPage = false }: { isSwitchOffered: boolean; openFundPage?: boolean },
): InvestMoreStep {
  const isRegular = purchaseMode === UseCase.REGULAR;
  if (partialOnboarded) return 'unavailable';
  if (sipSwitchInProgress) return 'switchStatus';
  if (isRegular && isSwitchOffered && (sipsCount ?? 0) > 0) return 'switch';
  return openFundPage || isRegular ? 'fundPage' : 'invest';
}

export const INVEST_LABELS: Record<InvestMoreStep, string> = {
  unavailable: 'Invest More',
  switchStatus: 'Check switch status',
  switch: 'Easy SIP switch',
  fundPage: 'Invest More',
  invest: 'Invest More',
};

/** What "Redeem" does. The user can only choose for funds with instant redemption. */
export type RedeemStep = 'refused' | 'choose' | 'bankCheck' | 'redeem';

export function redeemStep(
  { investmentStatus, userBankStatus }: Pick<FolioDetails, 'investmentStatus' | 'userBankStatus'>,
  productId: string,
  hasChosen = false,
): RedeemStep {
  if (!investmentStatus?.redeemable) return 'refused';
  if (!hasChosen && ALLOWED_INSTANT_REDEMPTION_ID.includes(productId)) return 'choose';
  return userBankStatus === 'invalid' ? 'bankCheck' : 'redeem';
}

/** The holding in the form that the redemption screens expect. */
export function fromV2ResponseStructureToV1(holding: Holding) {
  const { portfolio, product, includeImports, purchaseMode, currentNav, daysForFreeExit } = holding;
  const { investedAmount, currentAmount, returnPercentage, returnValue, txnDate } = holding;
  const { redeemableUnits, redeemableAmount, currentUnits } = holding;
  return {
    portfolio: {
      externalId: portfolio?.externalId ?? '',
      folioNumber: folioOf(holding),
      created_at: 0,
      updated_at: 0,
    },
    investedAmount,
    currentAmount,
    returnPercentage,
    returnValue,
    redeemableUnits,
    redeemableAmount,
    currentUnits,
    txnDate,
    isImported: includeImports,
    product: {
      id: productIdOf(holding),
      productType: '',
      referProduct: {
        fundName: product?.name ?? '',
        fundType: product?.fundType ?? '',
        purchaseMode: purchaseMode === UseCase.DIRECT ? UseCase.DIRECT : UseCase.REGULAR,
        imageUrl: product?.imageUrl ?? '',
        currentNav: currentNav ?? 0,
        category: product?.category ?? '',
        subCategory: product?.subCategory ?? '',
        exitLoad: product?.exitLoad?.percentage,
        daysForFreeExit,
        minRedeemableAmount: product?.minRedeemableAmount ?? 0,
        minRedeemableUnit: product?.minRedeemableUnit ?? 0,
      },
    },
  };
}

/** The fund as the redemption screens show it. */
export function getCardProps({ product, purchaseMode }: Holding) {
  const tags = [purchaseMode === UseCase.REGULAR && 'Regular', product?.fundType].filter((tag) => !!tag) as string[];
  return { title: product?.name ?? '', tags, imageUrl: product?.imageUrl ?? '' };
}

/** The fund as it is shown above the list of its SIPs. */
export const getProductInfo = (holding: Holding) => ({
  productId: holding.product?.id,
  productName: holding.product?.name,
  productImageUrl: holding.product?.imageUrl,
  tags: getFundTags(holding),
});

/** A single SIP opens its own screen; several are listed. */
export function sipsDestination(
  holding: Holding,
  sips: readonly HoldingSip[] | null | undefined,
  forOne:
    | typeof RouteNames.SIP_SWITCH_ROUTE
    | typeof RouteNames.SIP_SWITCH_STATUS_ROUTE
    | typeof RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS,
): Destination {
  const [sip, ...others] = sips ?? [];
  if (sip && others.length === 0) {
    const { sipExternalId, productId, folioNumber } = sip;
    return [forOne, { sipExternalId, productId, folioNumber }];
  }
  return destination(RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS, {
    sipsInfo: sips ?? [],
    productInfo: getProductInfo(holding),
    showSIPSwitch: forOne === RouteNames.SIP_SWITCH_ROUTE,
  });
}
