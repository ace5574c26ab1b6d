import type { ApolloCache } from '@apollo/client';
import { withDate, withSum } from '@/app/messages/withSubject';
import { GetSipOrdersV2Document } from './documents.generated';
import { isSameSip, type SipRouteParams } from './sipRules';

/**
 * Names a SIP in messages on other screens. If another SIP has the same fund, folio and amount, the date of the last
 * payment is added, which the list of SIPs shows as well.
 */
export function sipName(
  cache: ApolloCache,
  target: SipRouteParams,
  fundName: string | null | undefined,
  rupees: number | null | undefined,
) {
  const name = withSum(fundName, rupees);
  const sips = cache.readQuery({ query: GetSipOrdersV2Document })?.sipOrdersV2?.sips ?? [];
  const sip = sips.find((one) => isSameSip(target, one));
  const hasLookalike = sips.some(
    (other) =>
      other !== sip &&
      other.productId === sip?.productId &&
      other.folioNumber === sip?.folioNumber &&
      other.sipAmount === rupees,
  );
  return hasLookalike ? withDate(name, 'last paid', sip?.lastPaidDate) : name;
}
