import { useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useScreenFocus } from '@/app/navigation/useScreenFocus';
import { FeedSections } from '@/home/feed/FeedSections';
import { FeedWaiting } from '@/home/feed/FeedWaiting';
import { createSectionTracker } from '@/home/feed/sectionTracker';
import { useSeenCards } from '@/home/feed/useSeenCards';
import { useStoriesListQuery } from '@/home/stories/documents.generated';
import { HomeScreenCards } from '@/names/cardTypes';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { isAndroid } from '@/services/platformChecks';
import { Divider, Header, Icon, Touchable } from '@/ui/kit';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { Page } from '@/ui/widgets/Page';
import { Waiting } from '@/ui/widgets/QueryView';
import { useGetMutualFundsHomeScreenV2Query } from './documents.generated';
import { SearchEntry } from './SearchEntry';
import { Stories } from './Stories';

/** The scroll offsets from which a line is drawn below the header, and from which the search field is out of sight. */
const LINE_FROM = 5;
const SEARCH_HIDDEN_FROM = 46;

/** Shown in the header once the search field is scrolled out of sight. */
function SearchIcon() {
  const navigation = useNavigation();
  return (
    <Touchable
      accessibilityLabel="Search"
      hitSlop={12}
      onPress={() => navigation.push(RouteNames.SEARCH_ROUTE)}
      trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Search', fromTopBar: true } }}
    >
      <Icon name="search" type="highlight" />
    </Touchable>
  );
}

/** Search, stories and a feed about mutual funds. It is both a tab of the main screen and a screen of its own. */
export function MutualFundsHomeScreen({ inTab = false }: { inTab?: boolean }) {
  const navigation = useNavigation();
  const feed = useGetMutualFundsHomeScreenV2Query({ fetchPolicy: 'cache-and-network' });
  const stories = useStoriesListQuery({ fetchPolicy: 'cache-and-network', skip: !isAndroid() });
  const [tracker] = useState(() =>
    createSectionTracker({ countsAtLayout: true, selfReporting: [HomeScreenCards.C27, HomeScreenCards.C28] }),
  );
  const [scrolled, setScrolled] = useState({ hasLine: false, isSearchHidden: false });
  useSeenCards(useScreenFocus());

  const sections = feed.data?.mutualFundsHomeScreenV2?.data?.homeCards ?? [];
  const isEmpty = sections.length === 0 && !stories.data;
  const isWaiting = feed.loading || stories.loading;
  /** If only the feed or only the stories fail, the rest is shown. An empty page needs a way to retry. */
  const isFailed = isEmpty && !isWaiting && feed.error;
  const reload = () => {
    feed.refetch().catch(console.debug);
    if (isAndroid()) stories.refetch().catch(console.debug);
  };
  const onScrolled = (offset: number) => {
    const next = { hasLine: offset > LINE_FROM, isSearchHidden: offset > SEARCH_HIDDEN_FROM };
    setScrolled((before) =>
      before.hasLine === next.hasLine && before.isSearchHidden === next.isSearchHidden ? before : next,
    );
  };
  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={() => navigation.pop()}
        rightViews={scrolled.isSearchHidden ? <SearchIcon /> : null}
        showBackbutton={!inTab}
        title="Mutual Funds"
      />
      {scrolled.hasLine ? <Divider /> : null}
      <FeedSections
        head={
          <View>
            <SearchEntry />
            {isAndroid() ? <Stories isLoading={stories.loading} list={stories.data} /> : null}
            {feed.loading && sections.length === 0 ? (
              <Waiting>
                <FeedWaiting />
              </Waiting>
            ) : null}
            {isFailed ? <ErrorLoading onReload={reload} /> : null}
          </View>
        }
        onScrolled={onScrolled}
        sections={sections}
        tracker={tracker}
      />
    </Page>
  );
}

export default () => <MutualFundsHomeScreen />;
