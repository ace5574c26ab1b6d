import { createContext, type ReactNode, useContext, useDeferredValue, useRef, useState } from 'react';
import {
  FlatList,
  type LayoutChangeEvent,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewProps,
  type ViewToken,
} from 'react-native';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TAX_RETURN_DEEPLINK } from '@/names/storageKeys';
import { openAfterSignIn } from '@/services/afterSignIn';
import { FILE_RETURN_BANNER } from '@/services/assets';
import { CommonUtils } from '@/services/commonUtils';
import { Touchable } from '@/ui/kit';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { AuthPromptBottomSheet } from '@/ui/widgets/sheets';
import { card22Utils } from './cards/portfolio/card22Utils';
import { CardSectionLayout } from './feed/CardSectionLayout';
import { VIEWABILITY } from './feed/HorizontalCardLayout';
import { HomeScreenUtils } from './feed/homeScreenUtils';
import type { SectionTracker } from './feed/sectionTracker';
import type { FeedData, FeedSection } from './feed/types';
import { DisplayPicUtils } from './header/DisplayPic';
import { HomePageHeader } from './header/HomePageHeader';

const INITIAL_ENTRIES = 4;
/** The header and two sections fill the screen. Sections below them must not delay the portfolio card. */
const FIRST_SCREEN_ENTRIES = 3;

type Entry = ReturnType<typeof HomeScreenUtils.getFlatListData>[number];

const FILE_RETURN = 'File Income tax in just 5 mins';
const BANNER = { originalImageWidth: 703, originalImageHeight: 500 };

const { numberRoller, returnsPercent } = card22Utils.constants;
/** The signature in the header is animated after the portfolio card. */
const AVATAR_DELAY =
  Math.max(numberRoller.startDelay + numberRoller.duration, returnsPercent.startDelay + returnsPercent.duration) +
  DisplayPicUtils.constants.lottieAnimation.defaultDelay;

const styles = StyleSheet.create({
  placeholder: { height: 300 },
  banner: { alignSelf: 'center', marginBottom: 14, borderRadius: 20, overflow: 'hidden' },
});

/** Invites a visitor to file the income-tax return. */
function FileReturnCard({ onPress }: { onPress: () => void }) {
  const { width } = useWindowDimensions();
  const { imageWidth, imageHeight } = CommonUtils.getImageWidthAndHeightByAspectRatio({
    ...BANNER,
    widthDelta: 28,
    imageContainerWidth: width,
  });
  return (
    <Touchable
      accessibilityLabel={FILE_RETURN}
      onPress={onPress}
      style={styles.banner}
      trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: { label: FILE_RETURN } }}
    >
      <AssetImage height={imageHeight} path={FILE_RETURN_BANNER} width={imageWidth} />
    </Touchable>
  );
}

/** A section below the first screen. It is rendered with low priority, so that scrolling stays smooth. */
function DeferredSection({ section }: { section: FeedSection }) {
  const deferred = useDeferredValue<FeedSection | null>(section, null);
  return deferred ? <CardSectionLayout section={deferred} /> : <View style={styles.placeholder} />;
}

interface CellProps extends ViewProps {
  item: Entry;
  index: number;
  children?: ReactNode;
}

const TrackCell = createContext<(entry: Entry, index: number, box: { y: number; height: number }) => void>(() => {});

/** Reports an entry's position in the list. The entry's own `onLayout` gives only its position within the cell. */
function Cell({ item, index, onLayout, ...rest }: CellProps) {
  const track = useContext(TrackCell);
  const reportLayout = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    track(item, index, event.nativeEvent.layout);
  };
  return <View {...rest} onLayout={reportLayout} />;
}

interface HomeFeedProps {
  feed: FeedData;
  isSignedIn: boolean;
  tracker: SectionTracker;
}

/** The content of the Home tab: header, a tax return banner for signed-out users, and the sections of the feed. */
export default function HomeFeed({ feed, isSignedIn, tracker }: HomeFeedProps) {
  const { height: windowHeight } = useWindowDimensions();
  const { props: scrollProps } = useScrollRest(({ y }) => tracker.scrollEnded(y));
  /** What the signed-out user has pressed, while they are asked to sign in. */
  const [promptedBy, setPromptedBy] = useState<'header' | 'taxReturn'>();

  const trackViewable = useRef(({ viewableItems, changed }: { viewableItems: ViewToken[]; changed: ViewToken[] }) => {
    const positions = (items: ViewToken[]) => items.map(({ index }) => index ?? -1);
    tracker.viewableChanged(positions(viewableItems), positions(changed.filter(({ isViewable }) => !isViewable)));
  }).current;

  const renderEntry = ({ item, index }: { item: Entry; index: number }) => {
    if (item.viewType === 'HEADER') {
      return (
        <HomePageHeader
          cardData={feed}
          isUserLoggedIn={isSignedIn}
          onLayoutHeader={({ nativeEvent: { layout } }) => tracker.headerLaidOut(layout.y + layout.height)}
          openTncSheet={() => setPromptedBy('header')}
          profilePickAnimationDelay={AVATAR_DELAY}
        />
      );
    }
    if (item.viewType === 'TAX_FILE_CARD') return <FileReturnCard onPress={() => setPromptedBy('taxReturn')} />;
    if (!HomeScreenUtils.shouldRenderCard(item.data)) return null;
    const Section = index < FIRST_SCREEN_ENTRIES ? CardSectionLayout : DeferredSection;
    return <Section section={item.data} />;
  };

  const accept = () => {
    if (promptedBy === 'taxReturn') void openAfterSignIn(TAX_RETURN_DEEPLINK, 'true');
  };

  return (
    <TrackCell.Provider
      value={({ viewType, data }, index, { y, height }) => {
        if (viewType === 'HOME_CARD') tracker.sectionLaidOut(index, data, { top: y, height }, windowHeight);
      }}
    >
      <FlatList
        CellRendererComponent={Cell}
        data={HomeScreenUtils.getFlatListData(feed.homeCards, isSignedIn)}
        initialNumToRender={INITIAL_ENTRIES}
        keyExtractor={({ id }) => id}
        // A second section would not fit into the same frame.
        maxToRenderPerBatch={1}
        onViewableItemsChanged={trackViewable}
        renderItem={renderEntry}
        showsVerticalScrollIndicator={false}
        viewabilityConfig={VIEWABILITY}
        // Keeps five screens above and below mounted. Each further one would slow down every frame.
        windowSize={11}
        {...scrollProps}
      />
      {isSignedIn ? null : (
        <AuthPromptBottomSheet
          onAcceptClick={accept}
          onClose={() => setPromptedBy(undefined)}
          open={promptedBy !== undefined}
        />
      )}
    </TrackCell.Provider>
  );
}
