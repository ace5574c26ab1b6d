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
import { Container, Divider, Header, Icon, Touchable } from '@/ui/kit';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { Waiting } from '@/ui/widgets/QueryView';
import { useGetMutualFundsHomeScreenV2Query } from './documents.generated';
import { SearchEntry } from './SearchEntry';
import { Stories } from './Stories';

/** How far the page is scrolled when a line parts it from the header, and when the search bar has gone under it. */
const PARTED = 5;
const SEARCH_GONE = 46;

/** The search has moved into the header. */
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

/** Search, stories, and what the server has to say about funds. A tab of the main screen and a screen of its own. */
export function MutualFundsHomeScreen({ inTab = false }: { inTab?: boolean }) {
  const navigation = useNavigation();
  const feed = useGetMutualFundsHomeScreenV2Query({ fetchPolicy: 'cache-and-network' });
  const stories = useStoriesListQuery({ fetchPolicy: 'cache-and-network', skip: !isAndroid() });
  const [tracker] = useState(() =>
    createSectionTracker({ countsAtLayout: true, selfReporting: [HomeScreenCards.C27, HomeScreenCards.C28] }),
  );
  const [scrolled, setScrolled] = useState({ isParted: false, isSearchGone: false });
  useSeenCards(useScreenFocus());

  const sections = feed.data?.mutualFundsHomeScreenV2?.data?.homeCards ?? [];
  const isBare = sections.length === 0 && !stories.data;
  const isWaiting = feed.loading || stories.loading;
  /** One of the two may fail unnoticed; a tab without either needs a way on. */
  const isFailed = isBare && !isWaiting && feed.error;
  const reload = () => {
    feed.refetch().catch(console.debug);
    if (isAndroid()) stories.refetch().catch(console.debug);
  };
  const follow = (offset: number) => {
    const next = { isParted: offset > PARTED, isSearchGone: offset > SEARCH_GONE };
    setScrolled((before) =>
      before.isParted === next.isParted && before.isSearchGone === next.isSearchGone ? before : next,
    );
  };
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <Header
        elevated={false}
        onBackPress={() => navigation.pop()}
        rightViews={scrolled.isSearchGone ? <SearchIcon /> : null}
        showBackbutton={!inTab}
        title="Mutual Funds"
      />
      {scrolled.isParted ? <Divider /> : null}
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
        onScrolled={follow}
        sections={sections}
        tracker={tracker}
      />
    </Container>
  );
}

export default () => <MutualFundsHomeScreen />;
