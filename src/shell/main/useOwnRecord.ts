import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import {
  GetUserDetailsAndPendingActionsDocument,
  type GetUserDetailsAndPendingActionsQuery,
} from '@/api/documents/account.generated';

/**
 * What the server says of the user, and what of it is kept here. It is read once the first tab is drawn: until then the
 * stored session says enough, and the money on view need not wait for so long a record.
 */
export function useOwnRecord(): GetUserDetailsAndPendingActionsQuery | undefined {
  const client = useApolloClient();
  const [record, setRecord] = useState<GetUserDetailsAndPendingActionsQuery>();
  useEffect(() => {
    let stop = () => {};
    const timer = setTimeout(() => {
      const query = GetUserDetailsAndPendingActionsDocument;
      const following = client.watchQuery({ query, fetchPolicy: 'cache-and-network' }).subscribe((answer) => {
        if (answer.dataState === 'complete') setRecord(answer.data);
      });
      stop = () => following.unsubscribe();
    }, 0);
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [client]);
  return record;
}
