import type { ApolloClient } from '@apollo/client';
import { UpdateCartAndRedeemDocument, UpdateCartAndRedeemWithOtpDocument } from '@/api/documents/redemptions.generated';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import type { Navigation } from '@/app/navigation/types';
import type { Outcome } from '@/app/onceSender';
import { RouteNames } from '@/names/routes';
import { InvestmentType } from '@/names/schemaEnums';
import type { RedemptionMode } from './exitLoad';
import type { SoldHolding } from './redemptionParams';

const CREATED = 'REDEEM_CREATED';

export interface Sale {
  holding: SoldHolding['investmentTransaction'];
  /** Rupees or units, as typed. */
  mode: RedemptionMode;
  text: string;
  isAll: boolean;
}

/** Sends one order; nothing where the server has made none of it. */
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
  return placed?.orderStatus === CREATED ? placed : undefined;
}

/** The holding, what led to it, and the caller: none of them shows what is left. */
const OUTDATED_SCREENS = 3;

export function leaveForStatus(
  navigation: Pick<Navigation, 'whenSeen' | 'pop'>,
  outcome: Exclude<Outcome<object>, { is: 'unknown' }>,
): void {
  const reason = outcome.is === 'refused' ? outcome.text : undefined;
  navigation.whenSeen(() => {
    navigation.pop(OUTDATED_SCREENS);
    rootNavigation.push(RouteNames.REDEMPTION_STATUS, { success: outcome.is === 'done', reason });
  });
}
