import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { type GetFundPerformanceQuery, useGetFundPerformanceQuery } from '@/funds/documents.generated';

interface FundPerformance {
  curves?: NonNullable<GetFundPerformanceQuery['fundDetailv2']>;
  failed: boolean;
  reload: () => void;
}

const PerformanceContext = createContext<FundPerformance>({ failed: false, reload: () => undefined });

export const useFundPerformance = () => useContext(PerformanceContext);

/** Asks for a fund's curves beside its page, which does not wait for them. */
export function FundPerformanceProvider({ fundId, children }: { fundId: string; children: ReactNode }) {
  const { data, error, refetch } = useGetFundPerformanceQuery({ variables: { fundId }, fetchPolicy: 'no-cache' });
  const value = useMemo(
    () => ({
      curves: data?.fundDetailv2 ?? undefined,
      failed: Boolean(error) || data?.fundDetailv2 === null,
      reload: () => {
        refetch().catch(console.debug);
      },
    }),
    [data, error, refetch],
  );
  return <PerformanceContext value={value}>{children}</PerformanceContext>;
}
