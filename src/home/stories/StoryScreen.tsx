import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { isiOS } from '@/services/platformChecks';
import { Container, FullScreenLoader, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { COLORS } from '@/ui/theme/themeConfig';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { Pager } from '@/ui/widgets/Pager';
import { useGetStoryQuery } from './documents.generated';
import { StoryButtons } from './StoryButtons';
import { StoryPageComponent } from './StoryPageComponent';
import { StoryPageProgress } from './StoryPageProgress';
import { StoryTapControls } from './StoryTapControls';
import type { Story } from './types';
import { noteVisited } from './visitedStories';

interface StoryScreenProps {
  storyId: number;
  title?: string | null;
  /** Whether this is the story that the user sees. */
  visible: boolean;
  /** Called when the time of the last page is up. */
  onFinished: () => void;
}

/** How long a page is shown if the server does not say it. */
const DEFAULT_SECONDS = 5;
/** The height of the header. A tap turns the page only below it. */
const HEADER_HEIGHT = 126;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { position: 'absolute', top: 0, left: 0, right: 0, margin: DIMENS.margin },
  line: { flexDirection: 'row', alignItems: 'center', marginTop: isiOS() ? 24 : 0, marginBottom: DIMENS.largeMargin },
  title: { flex: 1 },
  close: { padding: 15, margin: -15 },
  progress: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  touch: { position: 'absolute', left: 0, right: 0, top: HEADER_HEIGHT },
});

/** The height at the bottom of a page that is left to its buttons, where a tap does not turn the page. */
function buttonsHeight({ actions }: Story, page: number): number {
  if (!actions) return 0;
  return actions[page]?.primary ? 200 : 100;
}

function usePages({ storyId, title, pages }: Story, onFinished: () => void, isActing: () => boolean) {
  const [page, setPage] = useState(0);
  const count = pages?.length ?? 0;
  /** In these events the property has always been named `storytitle`, without a capital letter. */
  const record = (label: string, more: object = {}) =>
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label, storyId, storytitle: title, ...more } });
  const turn = (step: 1 | -1, more: object = {}) => {
    const next = page + step;
    if (next < 0 || next >= count) return;
    record(step > 0 ? 'Next Page' : 'Previous Page', { currentPageIndex: page, newPageIndex: next, ...more });
    setPage(next);
  };
  const onTimeUp = () => {
    if (!isActing()) return;
    if (page < count - 1) return turn(1, { mode: 'auto' });
    noteVisited(storyId).catch(console.debug);
    onFinished();
  };
  return { page, setPage, turn, onTimeUp, record };
}

interface TitleLineProps {
  onClose: () => void;
  /** The story, for analytics. */
  about: object;
}

const TitleLine = ({ onClose, about }: TitleLineProps) => (
  <View style={styles.line}>
    <TextView style={styles.title} type={TextType.Headline4}>
      Stories
    </TextView>
    <Touchable
      accessibilityLabel="Close"
      onPress={onClose}
      style={styles.close}
      trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'close', ...about } }}
    >
      <Icon color={Color.Text2} name="close-03" size={18} />
    </Touchable>
  </View>
);

function LoadedStory({
  story,
  visible,
  onFinished,
}: { story: Story } & Pick<StoryScreenProps, 'visible' | 'onFinished'>) {
  const navigation = useNavigation();
  const [isPaused, setPaused] = useState(false);
  const isClosed = useRef(false);
  const { page, setPage, turn, onTimeUp, record } = usePages(story, onFinished, () => visible && !isClosed.current);
  const { storyId, title, backgroundColor, indicatorIcon, timePerPage, actions } = story;
  const pages = story.pages?.filter((one) => one !== null) ?? [];
  const about = { storyId, storyTitle: title, pageIndex: page };

  const close = () => {
    isClosed.current = true;
    setPaused(true);
    navigation.goBack();
  };
  const resume = () => {
    if (isPaused) record('Resume');
    setPaused(false);
  };
  const pause = () => {
    record('Pause');
    setPaused(true);
  };

  return (
    <>
      <Pager onPage={setPage} page={page} style={styles.fill}>
        {pages.map((one, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: pages have no id
          <View key={index} style={styles.fill}>
            <StoryPageComponent backgroundColor={backgroundColor} page={one} />
            <StoryTapControls
              onNextClicked={() => turn(1)}
              onPause={pause}
              onPreviousClicked={() => turn(-1)}
              onResume={resume}
              style={[styles.touch, { bottom: buttonsHeight(story, index) }]}
            />
          </View>
        ))}
      </Pager>
      <View pointerEvents="box-none" style={styles.head}>
        <TitleLine about={about} onClose={close} />
        <View pointerEvents="none" style={styles.progress}>
          {indicatorIcon ? <AssetImage height={42} path={indicatorIcon} width={42} /> : null}
          <StoryPageProgress
            index={page}
            isPaused={isPaused}
            onFinish={onTimeUp}
            pageCount={pages.length}
            time={(timePerPage || DEFAULT_SECONDS) * 1000}
            visible={visible}
          />
        </View>
      </View>
      {actions?.[page] ? <StoryButtons actions={actions[page]} extraInfo={about} /> : null}
    </>
  );
}

/** One story. Its pages turn after some time, or when the user taps. */
export function StoryScreen({ storyId, title, visible, onFinished }: StoryScreenProps) {
  const { goBack } = useNavigation();
  const { data } = useGetStoryQuery({ variables: { storyId }, fetchPolicy: 'cache-and-network' });
  const story = data?.getStory;
  return (
    // Not a `Page`, since `StoryViewPager` colours the status bar.
    <Container
      paddingHorizontal={0}
      paddingVertical={0}
      style={{ backgroundColor: story?.backgroundColor ?? COLORS.accentColor }}
    >
      {story ? (
        <LoadedStory onFinished={onFinished} story={{ ...story, title }} visible={visible} />
      ) : (
        <>
          <FullScreenLoader />
          <View style={styles.head}>
            <TitleLine about={{ storyId, storyTitle: title, pageIndex: 0 }} onClose={goBack} />
          </View>
        </>
      )}
    </Container>
  );
}
