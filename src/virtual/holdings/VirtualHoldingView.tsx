import type { ReactNode } from 'react';
import {
  type GetAllVirtualInvestmentsQuery,
  useGetAllVirtualInvestmentsQuery,
} from '@/api/documents/virtual.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useReadOnFocus } from '@/app/navigation/useReadOnFocus';
import { Loader } from '@/ui/kit';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { QueryView } from '@/ui/widgets/QueryView';

/** One fund in one folio of the practice portfolio. */
export interface VirtualHoldingPlace {
  folioNumber: string;
  productId: string | number;
}

export type VirtualHolding = NonNullable<GetAllVirtualInvestmentsQuery['allVirtualInvestments']>[number];

/** The same fund may be held in several folios. */
export const isAt =
  ({ folioNumber, productId }: VirtualHoldingPlace) =>
  (one: { folioNumber?: string | null; productId: number }): boolean =>
    one.folioNumber === folioNumber && one.productId === Number(productId);

interface Props {
  place: VirtualHoldingPlace;
  children: (holding: VirtualHolding, reload: () => void) => ReactNode;
}

/** Draws a practice holding from the list that led to it. */
export function VirtualHoldingView({ place, children }: Props) {
  const { goBack } = useNavigation();
  const query = useGetAllVirtualInvestmentsQuery({ fetchPolicy: 'cache-first' });
  useReadOnFocus(query.refetch);
  const reload = () => void query.refetch().catch(console.debug);
  return (
    <QueryView
      failure={() => <GenericErrorPage onBackPressed={goBack} />}
      pick={({ allVirtualInvestments }) => allVirtualInvestments?.find(isAt(place))}
      query={query}
      waiting={<Loader />}
    >
      {(holding) => children(holding, reload)}
    </QueryView>
  );
}
