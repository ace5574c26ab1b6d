import {
  useGetFundDetailAndExistingInvesetmentInfov2Query,
  useGetFundDetailv2Query,
} from '@/funds/documents.generated';
import type { PlanType } from '@/names/schemaEnums';

interface Asked {
  fundId: string;
  fundIsInCode?: string;
  planType?: PlanType;
}

/** A fund and, for a signed-in user, what the user has in it. Nothing is asked before it is clear who asks. */
export function useFundDetail(asked: Asked, user: 'unknown' | 'guest' | 'signedIn') {
  const forGuest = useGetFundDetailv2Query({
    variables: { fundId: asked.fundId },
    fetchPolicy: 'network-only',
    skip: user !== 'guest',
  });
  const forUser = useGetFundDetailAndExistingInvesetmentInfov2Query({
    variables: asked,
    fetchPolicy: 'network-only',
    skip: user !== 'signedIn',
  });
  const { loading, refetch } = user === 'guest' ? forGuest : forUser;
  return {
    loading: loading || user === 'unknown',
    fund: (user === 'guest' ? forGuest : forUser).data?.fundDetailv2 ?? undefined,
    hasUserInvestedOnFund: forUser.data?.hasUserInvestedOnFund ?? false,
    existingSip: forUser.data?.existingSip ?? 0,
    reload: () => {
      refetch().catch(console.debug);
    },
  };
}
