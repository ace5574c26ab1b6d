import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useScreenFocus } from '@/app/navigation/useScreenFocus';
import type { StoriesListQuery } from '@/home/stories/documents.generated';
import { readVisited } from '@/home/stories/visitedStories';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';

type Entry = NonNullable<NonNullable<StoriesListQuery['storiesList']>[number]>;

const HEADING = 'Stories that you don’t wanna miss';
const RING = { visited: '#EBEBEC', fresh: '#8EBEFD' };

/** The height of a title, which may have two lines. */
const TITLE_HEIGHT = 32;
const PLACEHOLDER_COUNT = 3;

const styles = StyleSheet.create({
  heading: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.marginMedium },
  row: { flexDirection: 'row', justifyContent: 'space-evenly', marginBottom: DIMENS.largeMargin },
  story: { width: 80, alignItems: 'center' },
  ring: { width: 64, height: 64, borderRadius: 32, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: DIMENS.smallMargin, height: TITLE_HEIGHT, textAlign: 'center' },
  waitingTitle: { width: 56, marginTop: DIMENS.mediumMargin, marginBottom: TITLE_HEIGHT - 16 },
});

/** The ids of the stories that the user has watched to the end, read again whenever the screen is focused. */
function useVisited(): readonly string[] {
  const isFocused = useScreenFocus();
  const [visited, setVisited] = useState<readonly string[]>([]);
  useEffect(() => {
    if (isFocused) readVisited().then(setVisited).catch(console.debug);
  }, [isFocused]);
  return visited;
}

function Story({ story, index, isVisited }: { story: Entry; index: number; isVisited: boolean }) {
  const navigation = useNavigation();
  const { storyId, title, icon } = story;
  const extraInfo = { label: 'Story Cards', cardType: 'Story', storyId, storyTitle: title };
  return (
    <TouchableV2
      onPress={() =>
        navigation.navigate(RouteNames.STORY_ROUTE, { storyId, storyTitle: title ?? undefined, storyIndex: index })
      }
      style={styles.story}
      trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo }}
    >
      <View style={[styles.ring, { borderColor: isVisited ? RING.visited : RING.fresh }]}>
        <AssetImage height={56} path={icon} width={56} />
      </View>
      <TextView color={Color.Text2} numberOfLines={2} style={styles.title} type={TextType.Tag5}>
        {title}
      </TextView>
    </TouchableV2>
  );
}

/** Placeholders of the stories, with the same height. */
const StoryPlaceholders = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.row}>
    {Array.from({ length: PLACEHOLDER_COUNT }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
      <View key={index} style={styles.story}>
        <Placeholder style={{ width: 64, height: 64, borderRadius: 32 }} />
        <Placeholder style={styles.waitingTitle} />
      </View>
    ))}
  </View>
);

interface StoriesProps {
  list: StoriesListQuery | undefined;
  isLoading: boolean;
}

/** The stories side by side, each in a ring that is grey once the user has watched the story. */
export function Stories({ list, isLoading }: StoriesProps) {
  const visited = useVisited();
  if (!list && !isLoading) return null;
  return (
    <View>
      <TextView accessibilityRole="header" style={styles.heading} type={TextType.Headline4}>
        {HEADING}
      </TextView>
      {list ? (
        <View style={styles.row}>
          {list.storiesList?.map(
            (story, index) =>
              story && (
                <Story
                  isVisited={visited.includes(String(story.storyId))}
                  key={story.storyId}
                  index={index}
                  story={story}
                />
              ),
          )}
        </View>
      ) : (
        <StoryPlaceholders />
      )}
    </View>
  );
}
