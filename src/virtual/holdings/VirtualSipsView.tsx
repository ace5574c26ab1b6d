import { type ReactNode, useEffect, useState } from 'react';
import { type GetAllVirtualSipsQuery, useGetAllVirtualSipsQuery } from '@/api/documents/virtual.generated';
import { useOnReturn } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { VirtualFolioCacheHelpers } from '@/invest/VirtualFolioCacheHelpers';
import { Header, Loader } from '@/ui/kit';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';

const { SipCache } = VirtualFolioCacheHelpers;

export type VirtualSip = NonNullable<GetAllVirtualSipsQuery['allVirtualSips']>[number];

/** Every practice SIP. The server is asked again once the list is old or an order was placed. */
function useVirtualSips() {
  const [isKnown] = useState(SipCache.isCacheValid);
  const query = useGetAllVirtualSipsQuery({ fetchPolicy: isKnown ? 'cache-first' : 'cache-and-network' });
  const hasRead = !isKnown && !query.loading && !query.error;
  useEffect(() => {
    if (hasRead) SipCache.updateCacheTimeStamp();
  }, [hasRead]);
  useOnReturn(async () => {
    if (SipCache.isCacheValid()) return;
    await query.refetch();
    SipCache.updateCacheTimeStamp();
  });
  return query;
}

/** A page about practice SIPs. */
export function VirtualSipsView({ title, children }: { title: string; children: (sips: VirtualSip[]) => ReactNode }) {
  const { goBack } = useNavigation();
  const query = useVirtualSips();
  const header = <Header elevated={false} onBackPress={goBack} showBackbutton title={title} />;
  return (
    <QueryView
      failure={(retry) => <GenericErrorPage onBackPressed={goBack} onReload={retry} />}
      pick={({ allVirtualSips }) => (allVirtualSips?.length ? allVirtualSips : null)}
      query={query}
      waiting={<Loader header={header} />}
    >
      {(sips) => (
        <Page>
          {header}
          {children(sips)}
        </Page>
      )}
    </QueryView>
  );
}
