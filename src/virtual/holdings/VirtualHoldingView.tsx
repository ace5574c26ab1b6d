import { type ReactNode, useRef } from 'react';
import {
  type GetAllVirtualInvestmentsQuery,
  useGetAllVirtualInvestmentsQuery,
} from '@/api/documents/virtual.generated';
import { useReadOnReturn } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Header, Loader } from '@/ui/kit';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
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
  /** Of the page, which has it from the start. */
  title: string;
  /** The caller is selling it: then it is still drawn though the list lacks it already. */
  isBeingSold?: boolean;
  children: (holding: VirtualHolding, reload: () => void) => ReactNode;
}

interface GoneProps {
  /** What the same folio holds by now. Nobody tells of a merger there, but its units are among these. */
  others: readonly VirtualHolding[];
  onBack: () => void;
}

const mayBeThere = (others: readonly VirtualHolding[]) =>
  `This folio holds ${others.map(({ productName }) => productName).join(', ')}. If your fund was merged, your units are there.`;

/** It was sold elsewhere, or merged into another fund: nothing has failed. */
function Gone({ others, onBack }: GoneProps) {
  return (
    <Page>
      <Header elevated={false} onBackPress={onBack} showBackbutton title="Fund details" />
      <EmptyState
        action={{ label: 'Go back', onPress: onBack }}
        drawing="no-holdings"
        text={others.length > 0 ? mayBeThere(others) : undefined}
        title="You no longer hold this fund"
      />
    </Page>
  );
}

/** Draws a practice holding from the list that led to it. */
export function VirtualHoldingView({ place, title, isBeingSold, children }: Props) {
  const { goBack } = useNavigation();
  const query = useGetAllVirtualInvestmentsQuery({ fetchPolicy: 'cache-first' });
  const all = query.data?.allVirtualInvestments ?? [];
  const listed = all.find(isAt(place));
  const latest = useRef(listed);
  if (listed) latest.current = listed;
  useReadOnReturn(query);
  const reload = () => void query.refetch().catch(console.debug);
  return (
    <QueryView
      failure={(retry) =>
        query.data && !query.error ? (
          <Gone onBack={goBack} others={all.filter(({ folioNumber }) => folioNumber === place.folioNumber)} />
        ) : (
          <GenericErrorPage onBackPressed={goBack} onReload={retry} />
        )
      }
      pick={() => listed ?? (isBeingSold ? latest.current : undefined)}
      query={query}
      waiting={<Loader header={<Header elevated={false} onBackPress={goBack} showBackbutton title={title} />} />}
    >
      {(holding) => children(holding, reload)}
    </QueryView>
  );
}
