import { useCallback, useState } from 'react';
import { useGetAllBankAccountsQuery } from '@/api/documents/banks.generated';
import { useGetFundInvestmentPageDataQuery } from '@/api/documents/mandates.generated';
import { useOnReturn } from '@/api/onReturn';
import type { KnownUser } from '@/app/user/accountDetails';

const UNKNOWN_USER: KnownUser = {};

/**
 * What the server knows of the user who wants to invest: asked again whenever the screen comes back into view.
 * Practice money needs no bank account.
 */
export function useInvestFacts(isReal: boolean) {
  const page = useGetFundInvestmentPageDataQuery({ fetchPolicy: 'cache-and-network' });
  const accounts = useGetAllBankAccountsQuery({ fetchPolicy: 'network-only', skip: !isReal });

  // A failed answer shows in the queries' own states.
  const reload = useCallback(
    () => Promise.all([page.refetch(), isReal && accounts.refetch()]).catch(() => undefined),
    [isReal, page.refetch, accounts.refetch],
  );
  // What the next step is may have changed on a screen above: a press waits for it, the page doesn't.
  useOnReturn(reload);

  const isReading = page.loading || accounts.loading;
  const [isFirst, setFirst] = useState(true);
  if (isFirst && !isReading) setFirst(false);

  return {
    /** For the first time. */
    isLoading: isFirst && isReading,
    isReading,
    /** Neither limits nor the next step are known. */
    isFailed: !page.data || Boolean(page.error) || (isReal && (!accounts.data || Boolean(accounts.error))),
    user: page.data ?? UNKNOWN_USER,
    wallet: page.data?.virtualPortfolioInfo,
    hasVerifiedAccount: accounts.data?.getAllBankAccounts?.some((account) => account?.verified) ?? false,
    reload,
  };
}

export type InvestFacts = ReturnType<typeof useInvestFacts>;
