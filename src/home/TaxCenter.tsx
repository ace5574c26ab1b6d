import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Header } from '@/ui/kit';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetTaxCenterQuery } from './documents.generated';
import { FeedSections } from './feed/FeedSections';
import { FeedWaiting } from './feed/FeedWaiting';
import { createSectionTracker } from './feed/sectionTracker';

/** The feed about taxes. It is both a tab of the main screen and a screen of its own. */
export function TaxCenter({ inTab = false }: { inTab?: boolean }) {
  const navigation = useNavigation();
  const { height } = useWindowDimensions();
  const query = useGetTaxCenterQuery({ fetchPolicy: 'cache-and-network' });
  const [tracker] = useState(() => createSectionTracker({ reportsViews: false }));

  useEffect(() => {
    const listeners = [
      navigation.addListener('didFocus', () => tracker.focusChanged(true, height)),
      navigation.addListener('didBlur', () => tracker.focusChanged(false, height)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [navigation, height]);

  return (
    <Page>
      {inTab ? <Header elevated={false} title="Tax Center" /> : null}
      <QueryView
        failure="page"
        pick={({ taxCenterScreen }) => taxCenterScreen?.data?.homeCards}
        query={query}
        waiting={<FeedWaiting />}
      >
        {(sections) => <FeedSections contentContainerStyle={{ paddingTop: 4 }} sections={sections} tracker={tracker} />}
      </QueryView>
    </Page>
  );
}

export default () => <TaxCenter />;
