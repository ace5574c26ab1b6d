import type { ApolloClient } from '@apollo/client';
import { useState } from 'react';
import { useReadOnReturn } from '@/api/onReturn';
import { policyAfterPrefetch, prefetch } from '@/api/prefetch';
import {
  GetFundDetailAndExistingInvesetmentInfov2Document,
  GetFundDetailv2Document,
  useGetFundDetailAndExistingInvesetmentInfov2Query,
  useGetFundDetailv2Query,
} from '@/funds/documents.generated';
import type { PlanType } from '@/names/schemaEnums';

interface Asked {
  fundId: string;
  fundIsInCode?: string;
  planType?: PlanType;
}

/** For a press that most likely ends on the page of this fund. */
export const readFundAhead = (client: ApolloClient, asked: Asked, user: 'guest' | 'signedIn') =>
  user === 'guest'
    ? prefetch(client, GetFundDetailv2Document, { fundId: asked.fundId })
    : prefetch(client, GetFundDetailAndExistingInvesetmentInfov2Document, asked);

/** A fund and, for a signed-in user, what the user has in it. Nothing is asked before it is clear who asks. */
export function useFundDetail(asked: Asked, user: 'unknown' | 'guest' | 'signedIn') {
  const { fundId } = asked;
  const [policies] = useState(() => ({
    guest: policyAfterPrefetch(GetFundDetailv2Document, { fundId }),
    user: policyAfterPrefetch(GetFundDetailAndExistingInvesetmentInfov2Document, asked),
  }));
  const forGuest = useGetFundDetailv2Query({
    variables: { fundId },
    fetchPolicy: policies.guest,
    skip: user !== 'guest',
  });
  const forUser = useGetFundDetailAndExistingInvesetmentInfov2Query({
    variables: asked,
    fetchPolicy: policies.user,
    skip: user !== 'signedIn',
  });
  const query = user === 'guest' ? forGuest : forUser;
  const { loading, refetch, error, data } = query;
  // An offer may have begun or ended since, and the user may have bought or sold some of it on a screen above.
  useReadOnReturn(query, user !== 'unknown');
  return {
    loading: loading || user === 'unknown',
    fund: data?.fundDetailv2 ?? undefined,
    /** The server has answered that there is none. */
    isMissing: Boolean(data && !data.fundDetailv2 && !error),
    hasUserInvestedOnFund: forUser.data?.hasUserInvestedOnFund ?? false,
    existingSip: forUser.data?.existingSip ?? 0,
    reload: () => {
      refetch().catch(console.debug);
    },
  };
}
