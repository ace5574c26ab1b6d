import { useGetInvestmentTransactionsV2Query } from '@/api/documents/transactions.generated';
import { useGetAllVirtualInvestmentsQuery } from '@/api/documents/virtual.generated';
import { distinctFolio, type Folio } from '@/services/folios';

/**
 * The folio number, if a page has to show it: the user holds the same fund in another folio as well, or that can't be
 * checked. Nothing is loaded while `folio` is undefined.
 */
export function useDistinctFolio(folio: Folio | undefined, isPractice = false): string | undefined {
  const real = useGetInvestmentTransactionsV2Query({ skip: !folio || isPractice });
  const practice = useGetAllVirtualInvestmentsQuery({ skip: !folio || !isPractice });
  const { data, error } = isPractice ? practice : real;
  if (!data && error) return folio?.folioNumber ?? undefined;
  const holdings = (real.data?.investmentTransactionsV2?.investmentTransactions ?? []).map(
    ({ product, portfolio }) => ({ productId: product?.id, folioNumber: portfolio?.folioNumber }),
  );
  return folio && distinctFolio(folio, isPractice ? (practice.data?.allVirtualInvestments ?? []) : holdings);
}
