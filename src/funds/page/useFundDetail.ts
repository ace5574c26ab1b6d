import type { ApolloClient } from '@apollo/client';
import { useState } from 'react';
import { useRefetchOnReturn } from '@/api/onReturn';
import { policyAfterPrefetch, prefetch } from '@/api/prefetch';
import {
  GetFundDetailAndExistingInvesetmentInfov2Document,
  GetFundDetailv2Document,
  useGetFundDetailAndExistingInvesetmentInfov2Query,
  useGetFundDetailv2Query,
} from '@/funds/documents.generated';
import type { PlanType } from '@/names/schemaEnums';

interface FundRequest {
  fundId: string;
  fundIsInCode?: string;
  planType?: PlanType;
}

/** Loads a fund ahead. Call it when the user has tapped something that most likely opens the page of this fund. */
export const prefetchFund = (client: ApolloClient, request: FundRequest, user: 'guest' | 'signedIn') =>
  user === 'guest'
    ? prefetch(client, GetFundDetailv2Document, { fundId: request.fundId })
    : prefetch(client, GetFundDetailAndExistingInvesetmentInfov2Document, request);

/** Loads a fund and, for a signed-in user, whether they have invested in it. Waits while `user` is unknown. */
export function useFundDetail(request: FundRequest, user: 'unknown' | 'guest' | 'signedIn') {
  const { fundId } = request;
  const [policies] = useState(() => ({
    guest: policyAfterPrefetch(GetFundDetailv2Document, { fundId }),
    user: policyAfterPrefetch(GetFundDetailAndExistingInvesetmentInfov2Document, request),
  }));
  const forGuest = useGetFundDetailv2Query({
    variables: { fundId },
    fetchPolicy: policies.guest,
    skip: user !== 'guest',
  });
  const forUser = useGetFundDetailAndExistingInvesetmentInfov2Query({
    variables: request,
    fetchPolicy: policies.user,
    skip: user !== 'signedIn',
  });
  const query = user === 'guest' ? forGuest : forUser;
  const { loading, refetch, error, data } = query;
  // Meanwhile an offer may have opened or closed, or the user may have bought or sold the fund on another screen.
  useRefetchOnReturn(query, user !== 'unknown');
  return {
    loading: loading || user === 'unknown',
    fund: data?.fundDetailv2 ?? undefined,
    /** Whether the server has answered that there is no such fund. */
    isMissing: Boolean(data && !data.fundDetailv2 && !error),
    hasUserInvestedOnFund: forUser.data?.hasUserInvestedOnFund ?? false,
    existingSip: forUser.data?.existingSip ?? 0,
    reload: () => {
      refetch().catch(console.debug);
    },
  };
}
