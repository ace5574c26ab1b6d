import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useParams } from '@/app/navigation/useNavigation';
import { useIsVisible } from '@/home/useIsVisible';
import { EVENT_SCREEN_VIEW } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { Container, FullScreenLoader } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { Pager } from '@/ui/widgets/Pager';
import { QueryView } from '@/ui/widgets/QueryView';
import { type GetAllStoriesQuery, useGetAllStoriesQuery, useStoriesListQuery } from './documents.generated';
import { StoryScreen } from './StoryScreen';

export interface StoryRouteParams {
  /** The story to begin with. */
  storyId?: number | string;
  storyTitle?: string;
  /** The story's index in the list from which it was opened. */
  storyIndex?: number;
}

type Stories = NonNullable<NonNullable<GetAllStoriesQuery['getAllStories']>[number]>[];

/** The story's own query has no title. The route parameters have that of the first story, the cached list has all. */
function useTitles({ storyId, storyTitle }: StoryRouteParams) {
  const listed = useStoriesListQuery({ fetchPolicy: 'cache-only' }).data?.storiesList;
  return (id: number) =>
    (id === Number(storyId) && storyTitle) || listed?.find((entry) => entry?.storyId === id)?.title;
}

function StoryPager({ stories, opened }: { stories: Stories; opened: StoryRouteParams }) {
  const isOnView = useIsVisible();
  // The id, not the index, since a refetched list may have another order.
  const [currentId, setCurrentId] = useState(Number(opened.storyId));
  const titleOf = useTitles(opened);
  const index = Math.max(
    0,
    stories.findIndex((story) => story.storyId === currentId),
  );
  const current = stories[index];
  const turnTo = (target: number) => setCurrentId((before) => stories[target]?.storyId ?? before);

  useEffect(() => {
    if (!current) return;
    const { storyId } = current;
    const extraInfo = { storyId, storyTitle: titleOf(storyId), storyIndex: index };
    recordEvent({ eventName: EVENT_SCREEN_VIEW, extraInfo });
  }, [current?.storyId]);

  return (
    <View style={{ flex: 1 }}>
      <AppStatusBar customColor={current?.backgroundColor ?? COLORS.white} />
      <Pager onPage={turnTo} page={index} style={{ flex: 1 }}>
        {stories.map((story, position) => (
          <StoryScreen
            key={story.storyId}
            onFinished={() => turnTo(position + 1)}
            storyId={story.storyId}
            title={titleOf(story.storyId)}
            visible={isOnView && position === index}
          />
        ))}
      </Pager>
    </View>
  );
}

/** All stories side by side, opened at the story of the route parameters. They are light in both themes. */
export default function StoryViewPager() {
  const opened = useParams<'STORY_ROUTE'>();
  const query = useGetAllStoriesQuery({ fetchPolicy: 'cache-and-network' });
  return (
    <Ground is="light">
      <QueryView
        failure={(retry) => (
          <Container paddingHorizontal={0}>
            <ErrorLoading onReload={retry} />
          </Container>
        )}
        pick={({ getAllStories }) => getAllStories?.filter((story) => story !== null)}
        query={query}
        waiting={<FullScreenLoader />}
      >
        {(stories) => (stories.length > 0 ? <StoryPager opened={opened} stories={stories} /> : null)}
      </QueryView>
    </Ground>
  );
}
