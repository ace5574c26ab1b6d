import { type ReactNode, useEffect, useState } from 'react';
import { type GetAllVirtualSipsQuery, useGetAllVirtualSipsQuery } from '@/api/documents/virtual.generated';
import { useOnReturn } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { VirtualFolioCacheHelpers } from '@/invest/practice/VirtualFolioCacheHelpers';
import { Header, Loader } from '@/ui/kit';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';

const { SipCache } = VirtualFolioCacheHelpers;

export type VirtualSip = NonNullable<GetAllVirtualSipsQuery['allVirtualSips']>[number];

/** All practice SIPs. They are refetched if the list is old or if an order was placed since. */
function useVirtualSips() {
  const [isCached] = useState(SipCache.isCacheValid);
  const query = useGetAllVirtualSipsQuery({ fetchPolicy: isCached ? 'cache-first' : 'cache-and-network' });
  const hasRead = !isCached && !query.loading && !query.error;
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

/** The frame of a page about practice SIPs, which loads them and passes them to `children`. */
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
