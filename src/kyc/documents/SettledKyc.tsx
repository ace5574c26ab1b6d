import type { ReactNode } from 'react';
import { useGetPendingActionsAndKycStatusv2Query } from '@/api/documents/kyc.generated';
import { usePollWhile } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Container } from '@/ui/kit';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { settledViewOf } from '../status/statusRules';

const SETTLED = {
  verified: 'Your KYC is complete',
  tracker: 'Your documents are under review',
};
type Settled = keyof typeof SETTLED;

const settledIn = (data: ReturnType<typeof useGetPendingActionsAndKycStatusv2Query>['data']): Settled | undefined =>
  settledViewOf(data?.pendingActions, data?.kycStatusv2?.kycStatus, data?.ndmlKycDetailsForUser?.kycStatus);

/** Whether the KYC is complete or under review, so that new documents would start it again. Unknown until `isKnown`. */
export function useSettledKyc() {
  const { data, loading, refetch } = useGetPendingActionsAndKycStatusv2Query({ fetchPolicy: 'cache-and-network' });
  return {
    isKnown: data !== undefined,
    isLoading: loading,
    settled: settledIn(data),
    /** Asks the server again. */
    ask: async () => settledIn((await refetch()).data),
  };
}

/** Shown instead of a KYC step if the KYC is complete or under review. */
export function SettledKyc({ is }: { is: Settled }) {
  const navigation = useNavigation();
  usePollWhile(is === 'tracker');
  const seeStatus = () => navigation.replace(RouteNames.KYC_DETAILS_ROUTE_V2);
  return (
    <Container>
      <EmptyState
        action={{ label: 'See KYC status', onPress: seeStatus }}
        drawing="documents-received"
        is="done"
        title={SETTLED[is]}
      />
    </Container>
  );
}

/** Wraps a KYC step, and replaces it if the KYC is complete or under review: it would overwrite newer documents. */
export function KycStep({ children }: { children: ReactNode }) {
  const { settled } = useSettledKyc();
  return settled ? <SettledKyc is={settled} /> : children;
}
