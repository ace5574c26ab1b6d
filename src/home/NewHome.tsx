import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { ScreenInFocusEvent } from '@/app/screenInFocus';
import { RatingLazyPoint } from '@/names/enums';
import { EVENT_SCREEN_DETAILS } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { recordEvent } from '@/services/analytics';
import { FullScreenLoader } from '@/ui/kit';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetHomeScreenQuery } from './documents.generated';
import { PortfolioCardAnimationControllerEvent } from './feed/events';
import { createSectionTracker } from './feed/sectionTracker';
import type { FeedData } from './feed/types';
import { HeaderWithoutFeed, HomeFeed } from './feedOfHome';

const HOME_TAB = 0;

const isPortfolio = (type: string | null | undefined) => type === 'C22' || type === 'C22v2';

/** The value on the feed's portfolio card; 0 if the feed has no such card. */
function portfolioValue(data: FeedData | null | undefined): number {
  const cards = data?.homeCards?.flatMap((section) => section?.rows?.flatMap((row) => row?.cards ?? []) ?? []);
  const card = cards?.findLast((one) => isPortfolio(one?.type));
  return card?.data?.portfolioInfo?.currentValue?.amount ?? 0;
}

/** Calls back each time the Home tab comes into view or leaves it. */
function useTabFocus(onChange: (isFocused: boolean) => void) {
  const latest = useRef(onChange);
  latest.current = onChange;
  useEffect(
    () =>
      ScreenInFocusEvent.onChanged(({ screenName, tabIndex, isFocused }) => {
        if (screenName === RouteNames.MAIN_ROUTE && tabIndex === HOME_TAB) latest.current(isFocused);
      }),
    [],
  );
}

/** The Home tab. The server composes its feed from the user's holdings and the steps that they still have to take. */
export function NewHome() {
  const { height } = useWindowDimensions();
  const { userToken, loading: isReadingToken } = useAuthTokenFetch();
  const isSignedIn = !!userToken;
  const query = useGetHomeScreenQuery({ fetchPolicy: 'cache-and-network' });
  const [tracker] = useState(() => createSectionTracker());
  const { data, loading } = query;
  const currentValue = portfolioValue(data?.homeScreenV2?.data);

  useEffect(() => {
    // Loads the code of the feed while the query is running.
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
    <Page>
      <QueryView
        // The header leads to the profile, which the user must reach even if the feed fails.
        failure={(retry) => (
          <ErrorLoadingPage header={isSignedIn ? <HeaderWithoutFeed /> : undefined} onReload={retry} />
        )}
        pick={({ homeScreenV2 }) => homeScreenV2?.data?.homeCards && homeScreenV2.data}
        query={query}
        waiting={<FullScreenLoader />}
      >
        {(feed) => <HomeFeed feed={feed} isSignedIn={isSignedIn} tracker={tracker} />}
      </QueryView>
    </Page>
  );
}
