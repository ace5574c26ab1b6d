import { useEffect, useRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { ListingTag } from './listing';

export interface TagsProps {
  isSelected: (tag: ListingTag, isFirst: boolean) => boolean;
  /** Whether the funds of the selected tag are loading. Its button is then disabled. */
  isLoading: boolean;
  onTagPress: (tag: ListingTag) => void;
}

const styles = StyleSheet.create({
  strips: { paddingTop: DIMENS.margin },
  strip: { flexGrow: 0, marginBottom: DIMENS.mediumMargin },
  tags: { paddingLeft: DIMENS.margin },
  tag: {
    height: 36,
    justifyContent: 'center',
    marginRight: DIMENS.marginMediumHigh,
    paddingHorizontal: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
});

interface StripProps extends TagsProps {
  tags: readonly ListingTag[];
  isFirstStrip: boolean;
}

function Strip({ tags, isFirstStrip, isSelected, isLoading, onTagPress }: StripProps) {
  const theme = useTheme();
  const scroller = useRef<ScrollView>(null);
  const hasScrolled = useRef(false);
  // Scrolls to the initially selected tag. A tag that the user taps is visible already.
  const scrollToTag = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (hasScrolled.current) return;
    hasScrolled.current = true;
    scroller.current?.scrollTo({ x: Math.max(0, layout.x - DIMENS.margin), animated: true });
  };
  useEffect(() => {
    // After the first tags have been drawn, the row never scrolls by itself, even if none of them was selected.
    const timer = setTimeout(() => {
      hasScrolled.current = true;
    }, 500);
    return () => clearTimeout(timer);
  }, []);
  return (
    <ScrollView
      contentContainerStyle={styles.tags}
      horizontal
      ref={scroller}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
    >
      {tags.map((tag, index) => {
        const isChosen = isSelected(tag, isFirstStrip && index === 0);
        return (
          <View key={tag.id} onLayout={isChosen ? scrollToTag : undefined}>
            <Touchable
              aria-pressed={isChosen}
              disabled={isChosen && isLoading}
              onPress={() => onTagPress(tag)}
              style={[styles.tag, { backgroundColor: theme[isChosen ? Color.BG16 : Color.BG17] }]}
            >
              <TextView color={isChosen ? Color.ContrastText : Color.Text1} type={TextType.Subtitle2}>
                {tag.title}
              </TextView>
            </Touchable>
          </View>
        );
      })}
    </ScrollView>
  );
}

/** Rows of tags. Each tag opens another list. */
export function TagsListComponent({ strips, ...rest }: TagsProps & { strips: readonly (readonly ListingTag[])[] }) {
  if (!strips[0]?.length) return null;
  return (
    <View style={styles.strips}>
      {strips.map((tags, index) => (
        <Strip {...rest} isFirstStrip={index === 0} key={tags[0]?.id ?? index} tags={tags} />
      ))}
    </View>
  );
}
