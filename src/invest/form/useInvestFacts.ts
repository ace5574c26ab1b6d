import { useCallback, useState } from 'react';
import { useGetAllBankAccountsQuery } from '@/api/documents/banks.generated';
import { useGetFundInvestmentPageDataQuery } from '@/api/documents/mandates.generated';
import { useOnReturn } from '@/api/onReturn';
import type { LoadedUser } from '@/app/user/accountDetails';

const UNKNOWN_USER: LoadedUser = {};

/**
 * The user's data that decide whether they can invest. They are refetched whenever the user returns to the screen.
 * Practice money needs no bank account.
 */
export function useInvestFacts(isReal: boolean) {
  const page = useGetFundInvestmentPageDataQuery({ fetchPolicy: 'cache-and-network' });
  const accounts = useGetAllBankAccountsQuery({ fetchPolicy: 'network-only', skip: !isReal });

  // Errors are available in the state of each query.
  const reload = useCallback(
    () => Promise.all([page.refetch(), isReal && accounts.refetch()]).catch(() => undefined),
    [isReal, page.refetch, accounts.refetch],
  );
  // A screen above may have changed the next step. A press waits for the new data; the page does not.
  useOnReturn(reload);

  const isReading = page.loading || accounts.loading;
  const [isFirst, setFirst] = useState(true);
  if (isFirst && !isReading) setFirst(false);

  return {
    /** True during the first load only. */
    isLoading: isFirst && isReading,
    isReading,
    /** The user's limits and next step are not known. */
    isFailed: !page.data || Boolean(page.error) || (isReal && (!accounts.data || Boolean(accounts.error))),
    user: page.data ?? UNKNOWN_USER,
    wallet: page.data?.virtualPortfolioInfo,
    hasVerifiedAccount: accounts.data?.getAllBankAccounts?.some((account) => account?.verified) ?? false,
    reload,
  };
}

export type InvestFacts = ReturnType<typeof useInvestFacts>;
