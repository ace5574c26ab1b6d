import type { ApolloClient } from '@apollo/client';
import { UpdateCartAndRedeemDocument, UpdateCartAndRedeemWithOtpDocument } from '@/api/documents/redemptions.generated';
import { countFlowScreens } from '@/app/navigation/flow';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import type { Navigation } from '@/app/navigation/types';
import { refusalText } from '@/app/sending/outcome';
import { RouteNames } from '@/names/routes';
import { InvestmentType } from '@/names/schemaEnums';
import type { RedemptionMode } from './exitLoad';
import { quantityOf } from './redemptionEntry';
import type { HoldingToRedeem } from './redemptionParams';
import type { SaleEnding } from './useSale';

const CREATED = 'REDEEM_CREATED';

export interface Sale {
  holding: HoldingToRedeem['investmentTransaction'];
  /** Rupees or units, as typed. */
  mode: RedemptionMode;
  text: string;
  isAll: boolean;
}

/** The amount or the number of units, independent of their current value. */
export const decisionOf = ({ mode, text, isAll }: Omit<Sale, 'holding'>): string =>
  isAll ? 'all' : `${quantityOf(text)} ${mode}`;

/** Sends one order; undefined if the server has not created it. */
export async function placeRedemption(client: ApolloClient, { holding, mode, text, isAll }: Sale, otpToken?: string) {
  const variables = {
    productId: Number.parseInt(holding.product.id, 10),
    itemType: InvestmentType.REDEEM_MF,
    [mode]: text,
    folio: holding.portfolio.externalId,
    redeemAll: isAll,
    fetchOngoingOrders: true,
  };
  const send = async () => {
    if (!otpToken)
      return (await client.mutate({ mutation: UpdateCartAndRedeemDocument, variables })).data?.updateCartAndRedeem;
    const confirmed = { mutation: UpdateCartAndRedeemWithOtpDocument, variables: { ...variables, otpToken } };
    return (await client.mutate(confirmed)).data?.updateCartAndRedeemWithOtp;
  };
  const placed = await send();
  // Not known is not refused: the order history has to tell.
  if (placed && !placed.orderStatus) throw new Error('The answer holds no status');
  return placed?.orderStatus === CREATED ? placed : undefined;
}

/**
 * The screens that lead to a redemption show outdated data after it, so they are closed together with it. Any other
 * screen below stays open.
 */
const OUTDATED = [
  RouteNames.DASHBOARD_INVESTMENT_DETAILS_ROUTE,
  RouteNames.DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE,
  RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3,
  RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
  RouteNames.REDEMPTION_AMOUNT,
];
const MOST_OUTDATED = 2;

export function leaveForStatus(
  navigation: Pick<Navigation, 'whenFocused' | 'pop' | 'below'>,
  outcome: SaleEnding,
): void {
  // Nothing was sent, and the user knows why. The form stays open with its entries.
  if (outcome.is === 'refused' && outcome.isOffline) return;
  const reason = refusalText(outcome);
  navigation.whenFocused(() => {
    navigation.pop(Math.min(countFlowScreens(navigation, OUTDATED), 1 + MOST_OUTDATED));
    rootNavigation.push(RouteNames.REDEMPTION_STATUS, { success: outcome.is === 'done', reason });
  });
}
