import type { ApolloClient } from '@apollo/client';
import { GetDashboardLandingPageDocument } from '@/api/documents/dashboard.generated';
import { listsCaughtUp } from '@/api/writeAccepted';
import { GetOrderHistoryDocument } from './documents.generated';

const DASHBOARD = { query: GetDashboardLandingPageDocument };

/**
 * Call this after an order was placed, paid or cancelled: the dashboard refetches the number of orders in progress. If
 * that fails, it shows none instead of an outdated one.
 */
export function renewOrderCount(client: ApolloClient): void {
  const forget = () =>
    client.cache.updateQuery(DASHBOARD, (shown) => {
      const page = shown?.getDashboardLandingPage;
      if (!page?.orderInfo) return undefined;
      return { ...shown, getDashboardLandingPage: { ...page, orderInfo: { ...page.orderInfo, status: '' } } };
    });
  listsCaughtUp()
    .then(() => client.query({ ...DASHBOARD, fetchPolicy: 'network-only' }))
    .catch(forget);
}

/** Also refetches the list of orders, which the user may be looking at. */
export function renewOrders(client: ApolloClient): void {
  client.refetchQueries({ include: [GetOrderHistoryDocument] }).catch(console.debug);
  renewOrderCount(client);
}
