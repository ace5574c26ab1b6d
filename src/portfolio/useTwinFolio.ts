import { useGetInvestmentTransactionsV2Query } from '@/api/documents/transactions.generated';
import { useGetAllVirtualInvestmentsQuery } from '@/api/documents/virtual.generated';
import { distinctFolio, type Folio } from '@/services/folios';

/**
 * The folio that a page is about, where the user holds its fund in another one, too: then the page has to name it, as
 * it does where nobody can tell. Nothing is asked without a place.
 */
export function useTwinFolio(place: Folio | undefined, isPractice = false): string | undefined {
  const real = useGetInvestmentTransactionsV2Query({ skip: !place || isPractice });
  const practice = useGetAllVirtualInvestmentsQuery({ skip: !place || !isPractice });
  const { data, error } = isPractice ? practice : real;
  if (!data && error) return place?.folioNumber ?? undefined;
  const holdings = (real.data?.investmentTransactionsV2?.investmentTransactions ?? []).map(
    ({ product, portfolio }) => ({ productId: product?.id, folioNumber: portfolio?.folioNumber }),
  );
  return place && distinctFolio(place, isPractice ? (practice.data?.allVirtualInvestments ?? []) : holdings);
}
