import type { ApolloClient } from '@apollo/client';
import { GetDashboardLandingPageDocument } from '@/api/documents/dashboard.generated';
import { listsCaughtUp } from '@/api/writeAccepted';
import { GetOrderHistoryDocument } from './documents.generated';

const DASHBOARD = { query: GetDashboardLandingPageDocument };

/**
 * After an order was placed, paid or taken back, the dashboard reads again how many are in progress. Where it can't, it
 * says nothing of them rather than what has been.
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

/** The same for whoever may be looking at the list of orders, too. */
export function renewOrders(client: ApolloClient): void {
  client.refetchQueries({ include: [GetOrderHistoryDocument] }).catch(console.debug);
  renewOrderCount(client);
}
