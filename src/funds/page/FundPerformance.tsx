import { useApolloClient } from '@apollo/client/react';
import { createContext, type ReactNode, useContext, useEffect, useMemo } from 'react';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { GetFundPerformanceDocument, type GetFundPerformanceQuery } from '@/funds/documents.generated';

interface FundPerformance {
  curves?: NonNullable<GetFundPerformanceQuery['fundDetailv2']>;
  failed: boolean;
  reload: () => void;
}

const PerformanceContext = createContext<FundPerformance>({ failed: false, reload: () => undefined });

export const useFundPerformance = () => useContext(PerformanceContext);

/** Loads the curves of a fund's chart apart from the page, which need not wait for them. */
export function FundPerformanceProvider({ fundId, children }: { fundId: string; children: ReactNode }) {
  const client = useApolloClient();
  const { data, failed, load, clear } = useLatestResponse(async (id: string) => {
    const query = { query: GetFundPerformanceDocument, variables: { fundId: id }, fetchPolicy: 'no-cache' } as const;
    const curves = (await client.query(query)).data?.fundDetailv2;
    if (!curves) throw new Error('The fund has no curves.');
    return curves;
  });
  useEffect(() => {
    clear();
    void load(fundId);
  }, [fundId]);
  const value = useMemo(
    () => ({ curves: data, failed, reload: () => void load(fundId) }),
    [data, failed, load, fundId],
  );
  return <PerformanceContext value={value}>{children}</PerformanceContext>;
}
