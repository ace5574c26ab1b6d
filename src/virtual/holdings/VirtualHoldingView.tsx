import { type ReactNode, useRef } from 'react';
import {
  type GetAllVirtualInvestmentsQuery,
  useGetAllVirtualInvestmentsQuery,
} from '@/api/documents/virtual.generated';
import { useRefetchOnReturn } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Header, Loader } from '@/ui/kit';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';

/** Identifies a practice holding: the same fund may be held in several folios. */
export interface VirtualHoldingKey {
  folioNumber: string;
  productId: string | number;
}

export type VirtualHolding = NonNullable<GetAllVirtualInvestmentsQuery['allVirtualInvestments']>[number];

/** Whether a holding or a SIP is in this fund and this folio. */
export const hasKey =
  ({ folioNumber, productId }: VirtualHoldingKey) =>
  (one: { folioNumber?: string | null; productId: number }): boolean =>
    one.folioNumber === folioNumber && one.productId === Number(productId);

interface Props {
  holdingKey: VirtualHoldingKey;
  /** The title of the page, shown while the holding is loading. */
  title: string;
  /** Set while the caller redeems the holding: it is still drawn, even if a refetched list no longer contains it. */
  isBeingSold?: boolean;
  children: (holding: VirtualHolding, reload: () => void) => ReactNode;
}

interface GoneProps {
  /** The holdings that are left in the folio. The server does not report that a fund was merged into one of them. */
  others: readonly VirtualHolding[];
  onBack: () => void;
}

const mergerHint = (others: readonly VirtualHolding[]) =>
  `This folio holds ${others.map(({ productName }) => productName).join(', ')}. If your fund was merged, your units are there.`;

/** Shown if the holding no longer exists: it was redeemed elsewhere, or its fund was merged into another one. */
function HoldingGone({ others, onBack }: GoneProps) {
  return (
    <Page>
      <Header elevated={false} onBackPress={onBack} showBackbutton title="Fund details" />
      <EmptyState
        action={{ label: 'Go back', onPress: onBack }}
        drawing="no-holdings"
        text={others.length > 0 ? mergerHint(others) : undefined}
        title="You no longer hold this fund"
      />
    </Page>
  );
}

/** Finds a practice holding in the list of all holdings, and passes it to `children`. */
export function VirtualHoldingView({ holdingKey, title, isBeingSold, children }: Props) {
  const { goBack } = useNavigation();
  const query = useGetAllVirtualInvestmentsQuery({ fetchPolicy: 'cache-first' });
  const all = query.data?.allVirtualInvestments ?? [];
  const listed = all.find(hasKey(holdingKey));
  const latest = useRef(listed);
  if (listed) latest.current = listed;
  useRefetchOnReturn(query);
  const reload = () => void query.refetch().catch(console.debug);
  return (
    <QueryView
      failure={(retry) =>
        query.data && !query.error ? (
          <HoldingGone
            onBack={goBack}
            others={all.filter(({ folioNumber }) => folioNumber === holdingKey.folioNumber)}
          />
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
