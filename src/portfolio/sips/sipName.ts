import type { ApolloCache } from '@apollo/client';
import { withDate, withSum } from '@/app/messages/withSubject';
import { GetSipOrdersV2Document } from './documents.generated';
import { isSameSip, type SipRouteParams } from './sipRules';

/**
 * How a SIP is named to whoever may be looking at another one by now. Of two with one sum in one folio, its last payment
 * tells, as it does in their list.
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
