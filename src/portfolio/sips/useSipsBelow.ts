import { useApolloClient } from '@apollo/client/react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { GetSipOrdersV2Document, GetSipOrderV2DetailsDocument } from './documents.generated';

/** To be called when a SIP has changed. Whoever has left the screen meanwhile stands on SIPs that were read before. */
export function useSipsBelow(): () => void {
  const client = useApolloClient();
  const navigation = useNavigation();
  const include = [GetSipOrdersV2Document, GetSipOrderV2DetailsDocument];
  return () => navigation.whileAway(() => void client.refetchQueries({ include }).catch(console.debug));
}
