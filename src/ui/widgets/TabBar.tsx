import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { ScrollView } from '@/ui/kit/ScrollView';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { tabRoom } from './tabRoom';

/** What some screens change. */
export interface TabLook {
  height?: number;
  type?: TextType;
  chosenType?: TextType;
  color?: ColorToken;
}

export interface TabBarProps extends TabLook {
  /** Unique texts. */
  titles: readonly string[];
  tab: number;
  /** Called for every press, also on the selected tab. */
  onPress: (tab: number) => void;
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0 },
  tabs: { flexDirection: 'row', minWidth: '100%' },
  line: { position: 'absolute', bottom: 0, left: 0, right: 0, height: 2 },
  tab: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', bottom: 0, left: 0, right: 0, height: 3 },
});

/** Scrolls the selected tab to the middle, if the tabs do not all fit. */
function useScrollToTab({ titles, tab }: Pick<TabBarProps, 'titles' | 'tab'>) {
  const list = useRef<ScrollView>(null);
  const [barWidth, setBarWidth] = useState(0);
  const [widthOf, setWidthOf] = useState<Record<string, number>>({});
  const widths = titles.map((title) => widthOf[title] ?? 0);
  const room = barWidth && widths.every(Boolean) ? tabRoom(widths, barWidth) : DIMENS.margin;

  const before = widths.slice(0, tab).reduce((sum, width) => sum + width + 2 * room, 0);
  // No scrolling before the bar is measured: it would go too far, and the way back could be interrupted.
  const left = barWidth && before + room + (widths[tab] ?? 0) / 2 - barWidth / 2;
  useEffect(() => list.current?.scrollTo({ x: Math.max(0, left), animated: true }), [left]);
  const measure = (title: string, width: number) => setWidthOf((before) => ({ ...before, [title]: width }));
  return { list, room, measure, setBarWidth };
}

/** A row of tabs that share the width, or scroll if they do not fit. `TabPages` adds the pages. */
export function TabBar({
  titles,
  tab,
  onPress,
  height = DIMENS.actionableHeight,
  type = TextType.Action,
  chosenType = type,
  color = Color.Text3,
}: TabBarProps) {
  const theme = useTheme();
  const { list, room, measure, setBarWidth } = useScrollToTab({ titles, tab });
  return (
    <ScrollView
      contentContainerStyle={styles.tabs}
      horizontal
      onLayout={({ nativeEvent }) => setBarWidth(nativeEvent.layout.width)}
      ref={list}
      role="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
    >
      <View style={[styles.line, { backgroundColor: theme[Color.Border1] }]} />
      {titles.map((title, index) => {
        const isChosen = index === tab;
        return (
          <Touchable
            accessibilityRole="tab"
            aria-selected={isChosen}
            key={title}
            onPress={() => onPress(index)}
            style={[styles.tab, { height, paddingHorizontal: room }]}
          >
            <TextView
              color={isChosen ? Color.Primary : color}
              numberOfLines={1}
              onLayout={({ nativeEvent }) => measure(title, nativeEvent.layout.width)}
              type={isChosen ? chosenType : type}
            >
              {title}
            </TextView>
            {isChosen ? <View style={[styles.mark, { backgroundColor: theme[Color.Primary] }]} /> : null}
          </Touchable>
        );
      })}
    </ScrollView>
  );
}
