import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { GetDashboardDataDocument } from '@/api/documents/dashboard.generated';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { ResultPage } from '@/ui/widgets/ResultPage';

export interface RedemptionStatusParams {
  success: boolean;
  /** The server's reason for a refusal: trying again may not help. */
  reason?: string;
}

/** The result of a redemption. */
export default function RedemptionStatus() {
  const navigation = useNavigation();
  const { success, reason } = useParams<'REDEMPTION_STATUS'>();
  const client = useApolloClient();
  useEffect(() => {
    // Holdings and orders on other screens were loaded before this order.
    client.query({ query: GetDashboardDataDocument, fetchPolicy: 'network-only' }).catch(console.debug);
  }, [client]);
  if (success) {
    const openOrders = () => leaveFlow(navigation, [], RouteNames.MAIN_ROUTE, { path: 'Orders' });
    return (
      <ResultPage is="done" title="Redemption request submitted" ways={[{ label: 'DONE', onPress: openOrders }]} />
    );
  }
  return (
    <ResultPage
      is="failed"
      text={reason ?? 'Server issue. Please try again.'}
      title="Oops! Redemption request failed."
      ways={[{ label: 'BACK TO DASHBOARD', onPress: navigation.goBack }]}
    />
  );
}
