import type { ReactNode } from 'react';
import type { ScrollViewProps } from 'react-native';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useProgressiveRender } from '@/ui/kit/useProgressiveRender';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { CardSectionLayout } from './CardSectionLayout';
import { HomeScreenUtils } from './homeScreenUtils';
import type { SectionTracker } from './sectionTracker';
import type { FeedData } from './types';

interface FeedSectionsProps extends Pick<ScrollViewProps, 'contentContainerStyle' | 'style'> {
  sections: NonNullable<FeedData['homeCards']>;
  tracker: SectionTracker;
  /** What stands above them and scrolls with them. */
  head?: ReactNode;
  /** Told how far the feed is scrolled, while it moves. */
  onScrolled?: (offset: number) => void;
}

/** Nearly all that a window shows. */
const IN_VIEW = 1;

/** All sections of a short feed, one below the other, followed by its tracker. */
export function FeedSections({ sections, tracker, head, onScrolled, ...look }: FeedSectionsProps) {
  const { height } = useWindowDimensions();
  const drawn = useProgressiveRender(sections.length, IN_VIEW);
  const { props: rest } = useScrollRest(({ y }) => tracker.rested(y, height));
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      {...look}
      {...rest}
      onScroll={(event) => {
        rest.onScroll(event);
        onScrolled?.(event.nativeEvent.contentOffset.y);
      }}
    >
      {head}
      {sections.slice(0, drawn).map((section, position) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a section has no identity but its place
          key={position}
          onLayout={({ nativeEvent: { layout } }) => {
            if (section) tracker.placed(position, section, { top: layout.y, height: layout.height }, height);
          }}
        >
          {section && HomeScreenUtils.shouldRenderCard(section) ? <CardSectionLayout section={section} /> : null}
        </View>
      ))}
    </ScrollView>
  );
}
