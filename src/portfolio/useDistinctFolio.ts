import { useGetInvestmentTransactionsV2Query } from '@/api/documents/transactions.generated';
import { useGetAllVirtualInvestmentsQuery } from '@/api/documents/virtual.generated';
import { distinctFolio, type Folio } from '@/services/folios';

/**
 * The folio that a page is about, where the user holds its fund in another one, too: then the page has to name it, as
 * it does where nobody can tell. Nothing is asked without a place.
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
