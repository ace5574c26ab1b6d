import type { ApolloCache } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { answeredAt } from '@/api/answerTimes';
import { GetDashboardLandingPageDocument } from '@/api/documents/dashboard.generated';
import { GetSipOrderDetailsDocument } from '@/api/documents/transactions.generated';
import { refetchQueries } from '@/api/prefetch';
import { listsCaughtUp, writeAccepted } from '@/api/writeAccepted';
import { type SimplifiedSipSwitchStatus, SipStatus } from '@/names/schemaEnums';
import { getReadableDate } from '@/services/dates';
import { GetSipOrdersV2Document, GetSipOrderV2DetailsDocument } from './documents.generated';
import { isSameSip, type ListedSip, type SipDetails, type SipRouteParams } from './sipRules';

/** The change that the server has accepted. */
interface Accepted {
  status?: SipStatus;
  amount?: number;
  dayOfMonth?: number;
  /** The date of the next instalment, if it changes. */
  next?: string | null;
  switchStatus?: SimplifiedSipSwitchStatus | null;
}

/** A paused SIP has no payment due. */
const NOTHING_DUE = { isUpcomingSip: false, paymentLinkAvailable: false };

/** The server writes the date of the next instalment as "05-04-2026". */
const dayFirst = (date: string) => getReadableDate(date).split('-').reverse().join('-');

function applyToListed(sip: ListedSip, { status, amount, next, switchStatus }: Accepted): ListedSip {
  return {
    ...sip,
    ...(status && { sipStatus: status, pausedDate: status === SipStatus.PAUSED ? new Date().toISOString() : null }),
    ...(status === SipStatus.PAUSED && NOTHING_DUE),
    ...(amount && { sipAmount: amount }),
    ...(next && { nextDueDate: dayFirst(next) }),
    ...(switchStatus && { switchStatus }),
  };
}

function applyToDetails(sip: SipDetails, { status, amount, dayOfMonth, next, switchStatus }: Accepted): SipDetails {
  return {
    ...sip,
    ...(status && { status, pausedSince: status === SipStatus.PAUSED ? new Date().toISOString() : null }),
    ...(status === SipStatus.PAUSED && NOTHING_DUE),
    ...(amount && { sipAmount: amount }),
    ...(dayOfMonth && { sipDate: String(dayOfMonth) }),
    ...(next && { nextSipInstalmentDate: dayFirst(next) }),
    ...(switchStatus && { simplifiedSipSwitchStatus: switchStatus }),
  };
}

type CountedSip = Pick<ListedSip, 'sipStatus' | 'sipAmount'>;

const countOf = ({ sipStatus }: CountedSip) => Number(sipStatus === SipStatus.ACTIVE);
const sumOf = (sip: CountedSip) => countOf(sip) * (sip.sipAmount ?? 0);

/** What the dashboard does not know stays unknown. */
const changeBy = (known: number | null | undefined, change: number) =>
  typeof known === 'number' ? known + change : known;

/** Updates the number and the sum of the active SIPs on the dashboard, which must match the list of SIPs. */
function recount(cache: ApolloCache, before: CountedSip, { status, amount }: Accepted): void {
  const now = { sipStatus: status ?? before.sipStatus, sipAmount: amount ?? before.sipAmount };
  cache.updateQuery({ query: GetDashboardLandingPageDocument }, (shown) => {
    const page = shown?.getDashboardLandingPage;
    if (!page?.sipInfo) return undefined;
    const sipInfo = {
      ...page.sipInfo,
      activeSipsCount: changeBy(page.sipInfo.activeSipsCount, countOf(now) - countOf(before)),
      activeSipsAmount: changeBy(page.sipInfo.activeSipsAmount, sumOf(now) - sumOf(before)),
    };
    return { ...shown, getDashboardLandingPage: { ...page, sipInfo } };
  });
}

/**
 * Call the returned function when the server has changed a SIP. All screens show the change at once and are refetched,
 * which may fail. After a refusal, call it with an empty change: the screens may be outdated, so they are only
 * refetched.
 */
export function useAcceptedSip() {
  const client = useApolloClient();
  return ({ sipExternalId, productId, folioNumber }: SipRouteParams, accepted: Accepted) => {
    let before: CountedSip | undefined;
    writeAccepted<ListedSip>(client.cache, 'sips', (sip) => {
      if (!isSameSip({ sipExternalId, productId }, sip)) return sip;
      before = sip;
      return applyToListed(sip, accepted);
    });
    const variables = { externalId: sipExternalId, productId: String(productId ?? ''), folioNumber };
    client.cache.updateQuery({ query: GetSipOrderV2DetailsDocument, variables }, (shown) => {
      const sip = shown?.sipOrdersV2Details;
      if (sip?.status) before ??= { sipStatus: sip.status, sipAmount: sip.sipAmount };
      return sip && { ...shown, sipOrdersV2Details: applyToDetails(sip, accepted) };
    });
    // A dashboard that was loaded after the SIP may already include the change.
    const seenAt = Math.max(answeredAt(GetSipOrdersV2Document), answeredAt(GetSipOrderV2DetailsDocument, variables));
    const isCounted = answeredAt(GetDashboardLandingPageDocument) > seenAt;
    if (before && !isCounted) recount(client.cache, before, accepted);
    if (accepted.status) {
      const isPaused = accepted.status === SipStatus.PAUSED;
      const fund = Number(productId);
      const olderDetails = {
        query: GetSipOrderDetailsDocument,
        variables: { externalId: sipExternalId ?? '', productId: fund },
      };
      client.cache.updateQuery(olderDetails, (shown) => {
        const order = shown?.sipOrderDetails;
        const orderItems = order?.orderItems?.map((item) =>
          item.productId === fund && item.referItem ? { ...item, referItem: { ...item.referItem, isPaused } } : item,
        );
        return order && { ...shown, sipOrderDetails: { ...order, orderItems } };
      });
    }
    const include = [GetSipOrdersV2Document, GetSipOrderV2DetailsDocument, GetSipOrderDetailsDocument];
    const readAgain = async () => {
      await listsCaughtUp();
      if (isCounted) refetchQueries(client, [GetDashboardLandingPageDocument]);
      await client.refetchQueries({ include });
    };
    readAgain().catch(console.debug);
  };
}
