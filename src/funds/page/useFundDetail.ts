import {
  useGetFundDetailAndExistingInvesetmentInfov2Query,
  useGetFundDetailv2Query,
} from '@/funds/documents.generated';
import type { PlanType } from '@/names/schemaEnums';

interface FundRequest {
  fundId: string;
  fundIsInCode?: string;
  planType?: PlanType;
}

/** Loads a fund and, for a signed-in user, whether they have invested in it. Waits while `user` is unknown. */
export function useFundDetail(request: FundRequest, user: 'unknown' | 'guest' | 'signedIn') {
  const forGuest = useGetFundDetailv2Query({
    variables: { fundId: request.fundId },
    fetchPolicy: 'cache-and-network',
    skip: user !== 'guest',
  });
  const forUser = useGetFundDetailAndExistingInvesetmentInfov2Query({
    variables: request,
    fetchPolicy: 'cache-and-network',
    skip: user !== 'signedIn',
  });
  const { loading, refetch, error, data } = user === 'guest' ? forGuest : forUser;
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
