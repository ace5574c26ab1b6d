import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { ScreenInFocusEvent } from '@/app/screenInFocus';
import { RatingLazyPoint } from '@/names/enums';
import { EVENT_SCREEN_DETAILS } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { recordEvent } from '@/services/analytics';
import { Container, FullScreenLoader } from '@/ui/kit';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetHomeScreenQuery } from './documents.generated';
import { PortfolioCardAnimationControllerEvent } from './feed/events';
import { createSectionTracker } from './feed/sectionTracker';
import type { FeedData } from './feed/types';
import { HeaderWithoutFeed, HomeFeed } from './feedOfHome';

const HOME_TAB = 0;

const isPortfolio = (type: string | null | undefined) => type === 'C22' || type === 'C22v2';

/** What the portfolio card of the feed says; 0 without one. */
function portfolioValue(data: FeedData | null | undefined): number {
  const cards = data?.homeCards?.flatMap((section) => section?.rows?.flatMap((row) => row?.cards ?? []) ?? []);
  const card = cards?.findLast((one) => isPortfolio(one?.type));
  return card?.data?.portfolioInfo?.currentValue?.amount ?? 0;
}

/** Does something each time the tab comes into view or leaves it. */
function useTabFocus(tell: (isFocused: boolean) => void) {
  const latest = useRef(tell);
  latest.current = tell;
  useEffect(
    () =>
      ScreenInFocusEvent.onChanged(({ screenName, tabIndex, isFocused }) => {
        if (screenName === RouteNames.MAIN_ROUTE && tabIndex === HOME_TAB) latest.current(isFocused);
      }),
    [],
  );
}

/** The Home tab: a feed that the server composes from what this user has and owes. */
export function NewHome() {
  const { height } = useWindowDimensions();
  const { userToken, loading: isReadingToken } = useAuthTokenFetch();
  const isSignedIn = !!userToken;
  const query = useGetHomeScreenQuery({ fetchPolicy: 'cache-and-network' });
  const [tracker] = useState(() => createSectionTracker());
  const { data, loading } = query;
  const currentValue = portfolioValue(data?.homeScreenV2?.data);

  useEffect(() => {
    // It comes while the query is on its way.
    HomeFeed.preload().catch(console.debug);
  }, []);

  useEffect(() => {
    if (isReadingToken) return;
    const extraInfo = { label: 'HomeScreen', type: isSignedIn ? 'NORMAL_HOME' : 'EASY_ONBOARDING' };
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo });
  }, [isReadingToken]);

  useEffect(() => {
    PortfolioCardAnimationControllerEvent.notifyChanged({
      isLoading: loading,
      parentComponent: 'NewHome',
      currentValue,
    });
  }, [loading, currentValue]);

  useTabFocus((isFocused) => {
    if (isFocused && InAppRatingUtils.getPendingLazyPoint() === RatingLazyPoint.HOME_SCREEN) {
      InAppRatingUtils.showRatingBottomSheet();
      InAppRatingUtils.removeLazyPoint();
    }
    tracker.focusChanged(isFocused, height);
  });

  if (isReadingToken) return <FullScreenLoader />;
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <QueryView
        // The profile, and what is kept there, is reached without the feed, too.
        failure={(retry) => (
          <ErrorLoadingPage header={isSignedIn ? <HeaderWithoutFeed /> : undefined} onReload={retry} />
        )}
        pick={({ homeScreenV2 }) => homeScreenV2?.data?.homeCards && homeScreenV2.data}
        query={query}
        waiting={<FullScreenLoader />}
      >
        {(feed) => <HomeFeed feed={feed} isSignedIn={isSignedIn} tracker={tracker} />}
      </QueryView>
    </Container>
  );
}
