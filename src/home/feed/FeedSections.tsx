import type { ReactNode } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useWindowDimensions, View } from 'react-native';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useProgressiveRender } from '@/ui/kit/useProgressiveRender';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { CardSectionLayout } from './CardSectionLayout';
import { HomeScreenUtils } from './homeScreenUtils';
import type { SectionTracker } from './sectionTracker';
import type { FeedData } from './types';

interface FeedSectionsProps extends Pick<ScrollViewProps, 'contentContainerStyle' | 'style'> {
  sections: NonNullable<FeedData['homeCards']>;
  tracker: SectionTracker;
  /** Content above the sections, which scrolls with them. */
  head?: ReactNode;
  /** Called with the offset while the feed scrolls. */
  onScrolled?: (offset: number) => void;
}

/** The first section fills nearly the whole screen. */
const INITIAL_SECTIONS = 1;

/** Draws all sections of a short feed, and keeps the tracker informed. `HomeFeed` draws a long one. */
export function FeedSections({ sections, tracker, head, onScrolled, ...styleProps }: FeedSectionsProps) {
  const { height } = useWindowDimensions();
  const drawn = useProgressiveRender(sections.length, INITIAL_SECTIONS);
  const { props: scrollProps } = useScrollRest(({ y }) => tracker.scrollEnded(y, height));
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      {...styleProps}
      {...scrollProps}
      onScroll={(event) => {
        scrollProps.onScroll(event);
        onScrolled?.(event.nativeEvent.contentOffset.y);
      }}
    >
      {head}
      {sections.slice(0, drawn).map((section, position) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: sections have no id
          key={position}
          onLayout={({ nativeEvent: { layout } }) => {
            if (section) tracker.sectionLaidOut(position, section, { top: layout.y, height: layout.height }, height);
          }}
        >
          {section && HomeScreenUtils.shouldRenderCard(section) ? <CardSectionLayout section={section} /> : null}
        </View>
      ))}
    </ScrollView>
  );
}
