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

const FIRST = 4;
/** The header and two sections fill the window of a phone: what lies below does not hold up the user's money. */
const AT_ONCE = 3;

type Entry = ReturnType<typeof HomeScreenUtils.getFlatListData>[number];

const FILE_RETURN = 'File Income tax in just 5 mins';
const BANNER = { originalImageWidth: 703, originalImageHeight: 500 };

const { numberRoller, returnsPercent } = card22Utils.constants;
/** The signature waits until the portfolio has counted up. */
const AVATAR_DELAY =
  Math.max(numberRoller.startDelay + numberRoller.duration, returnsPercent.startDelay + returnsPercent.duration) +
  DisplayPicUtils.constants.lottieAnimation.defaultDelay;

const styles = StyleSheet.create({
  room: { height: 300 },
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

/** A section below the first ones: drawn bit by bit between the frames, so that it holds up no finger that scrolls. */
function LaterSection({ section }: { section: FeedSection }) {
  const drawn = useDeferredValue<FeedSection | null>(section, null);
  return drawn ? <CardSectionLayout section={drawn} /> : <View style={styles.room} />;
}

interface CellProps extends ViewProps {
  item: Entry;
  index: number;
  children?: ReactNode;
}

const TrackCell = createContext<(entry: Entry, index: number, box: { y: number; height: number }) => void>(() => {});

/** Tells where an entry lies in the whole list, which the entry itself can't know. */
function Cell({ item, index, onLayout, ...rest }: CellProps) {
  const track = useContext(TrackCell);
  const place = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    track(item, index, event.nativeEvent.layout);
  };
  return <View {...rest} onLayout={place} />;
}

interface HomeFeedProps {
  feed: FeedData;
  isSignedIn: boolean;
  tracker: SectionTracker;
}

/** The header, for visitors the way to their tax return, and the sections of the feed. */
export default function HomeFeed({ feed, isSignedIn, tracker }: HomeFeedProps) {
  const { height: windowHeight } = useWindowDimensions();
  const { props: rest } = useScrollRest(({ y }) => tracker.rested(y));
  /** What asked the visitor to sign in. */
  const [asked, setAsked] = useState<'header' | 'taxReturn'>();

  const follow = useRef(({ viewableItems, changed }: { viewableItems: ViewToken[]; changed: ViewToken[] }) => {
    const positions = (items: ViewToken[]) => items.map(({ index }) => index ?? -1);
    tracker.viewable(positions(viewableItems), positions(changed.filter(({ isViewable }) => !isViewable)));
  }).current;

  const draw = ({ item, index }: { item: Entry; index: number }) => {
    if (item.viewType === 'HEADER') {
      return (
        <HomePageHeader
          cardData={feed}
          isUserLoggedIn={isSignedIn}
          onLayoutHeader={({ nativeEvent: { layout } }) => tracker.headerPlaced(layout.y + layout.height)}
          openTncSheet={() => setAsked('header')}
          profilePickAnimationDelay={AVATAR_DELAY}
        />
      );
    }
    if (item.viewType === 'TAX_FILE_CARD') return <FileReturnCard onPress={() => setAsked('taxReturn')} />;
    if (!HomeScreenUtils.shouldRenderCard(item.data)) return null;
    const Section = index < AT_ONCE ? CardSectionLayout : LaterSection;
    return <Section section={item.data} />;
  };

  const accept = () => {
    if (asked === 'taxReturn') void openAfterSignIn(TAX_RETURN_DEEPLINK, 'true');
  };

  return (
    <TrackCell.Provider
      value={({ viewType, data }, index, { y, height }) => {
        if (viewType === 'HOME_CARD') tracker.placed(index, data, { top: y, height }, windowHeight);
      }}
    >
      <FlatList
        CellRendererComponent={Cell}
        data={HomeScreenUtils.getFlatListData(feed.homeCards, isSignedIn)}
        initialNumToRender={FIRST}
        keyExtractor={({ id }) => id}
        // One section is as much as a frame has room for.
        maxToRenderPerBatch={1}
        onViewableItemsChanged={follow}
        renderItem={draw}
        showsVerticalScrollIndicator={false}
        viewabilityConfig={VIEWABILITY}
        // Five windows above and below: what lies farther off costs every frame, too.
        windowSize={11}
        {...rest}
      />
      {isSignedIn ? null : (
        <AuthPromptBottomSheet onAcceptClick={accept} onClose={() => setAsked(undefined)} open={asked !== undefined} />
      )}
    </TrackCell.Provider>
  );
}
