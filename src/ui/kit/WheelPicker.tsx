import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ScrollView } from '@/ui/kit/ScrollView';
import { COLORS } from '@/ui/theme/themeConfig';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { GradientLine } from './GradientLine';
import { NATIVE_DRIVER } from './motion';
import { PressArea } from './PressArea';
import { adjustable } from './screenReader';
import { useScrollRest } from './useScrollRest';

export interface WheelPickerProps {
  data: readonly string[];
  selectedIndex?: number;
  /** When given, the caller passes the new index back as `selectedIndex`. */
  onIndexChanged?: (index: number) => void;
  accessibilityLabel: string;
  type?: 'horizontal';
  style?: StyleProp<ViewStyle>;
}

const SLOT = 40;
const SLOTS = 7;
/** Empty slots before the first item and after the last, so that each can reach the middle. */
const SPARE = 3;
const WIDTH = SLOT * SLOTS;
const FIRST_SCROLL = 500;

const styles = StyleSheet.create({
  box: {
    width: WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.white,
    borderRadius: 8,
    overflow: 'hidden',
  },
  circle: { position: 'absolute', width: SLOT, height: SLOT, borderRadius: 20, backgroundColor: '#1572ED' },
  list: { width: WIDTH, marginVertical: 8, flexGrow: 0 },
  slot: { width: SLOT, height: SLOT, alignItems: 'center', justifyContent: 'center' },
  chosen: { position: 'absolute', color: COLORS.white },
  other: { color: COLORS.grey900 },
});

/** The look of an item at each position, from three slots right of the middle to three slots left of it. */
const LOOK = {
  size: [0.6, 0.7, 0.8, 1, 0.8, 0.7, 0.6],
  shift: [-40, -10, 0, 0, 0, 10, 40],
  dark: [1, 1, 1, 0, 1, 1, 1],
};

interface ItemProps {
  text: string;
  index: number;
  offset: Animated.Value;
  isChosen: boolean;
  onPress: (index: number) => void;
}

const WheelItem = memo(function WheelItem({ text, index, offset, isChosen, onPress }: ItemProps) {
  const look = useMemo(() => {
    const inputRange = [-3, -2, -1, 0, 1, 2, 3].map((slots) => (index + slots) * SLOT);
    const follow = (outputRange: number[]) => offset.interpolate({ inputRange, outputRange });
    return { size: follow(LOOK.size), shift: follow(LOOK.shift), dark: follow(LOOK.dark) };
  }, [index, offset]);
  return (
    <PressArea
      accessibilityLabel={text}
      accessibilityRole="radio"
      aria-checked={isChosen}
      isStill
      onPress={() => onPress(index)}
      // Only the chosen item can be reached by the Tab key: focusing another one would scroll the wheel.
      tabIndex={isChosen ? 0 : -1}
    >
      <Animated.View
        style={[styles.slot, { opacity: look.size, transform: [{ scale: look.size }, { translateX: look.shift }] }]}
      >
        <Animated.Text allowFontScaling={false} style={[TEXT_STYLE.HEADLINE4, styles.chosen]}>
          {text}
        </Animated.Text>
        <Animated.Text
          aria-hidden
          allowFontScaling={false}
          style={[TEXT_STYLE.HEADLINE4, styles.other, { opacity: look.dark }]}
        >
          {text}
        </Animated.Text>
      </Animated.View>
    </PressArea>
  );
});

/** A horizontal wheel of short texts; the text in the middle is chosen. It has light colours in both themes. */
export function WheelPicker({ data, selectedIndex, onIndexChanged, accessibilityLabel, style }: WheelPickerProps) {
  const [internalIndex, setInternalIndex] = useState(selectedIndex ?? 0);
  const current = selectedIndex ?? internalIndex;
  const list = useRef<ScrollView>(null);
  const offset = useRef(new Animated.Value(0)).current;

  const scrollTo = (index: number, animated = true) => {
    willScrollTo({ x: index * SLOT });
    list.current?.scrollTo({ x: index * SLOT, animated });
  };
  const choose = (index: number) => (onIndexChanged ? onIndexChanged(index) : setInternalIndex(index));
  const { props: scrollProps, willScrollTo } = useScrollRest(
    ({ x }) => {
      const index = Math.min(data.length - 1, Math.max(0, Math.round(x / SLOT)));
      // Browsers do not snap to an interval, and `stopWheels` leaves it to the wheel to stop here.
      scrollTo(index);
      if (index !== current) choose(index);
    },
    () => scrollTo(current, false),
  );
  const press = useRef((_index: number) => {});
  press.current = (index) => {
    scrollTo(index);
    choose(index);
  };
  const pressItem = useMemo(() => (index: number) => press.current(index), []);
  const step = (by: 1 | -1) => data[current + by] !== undefined && press.current(current + by);

  const latest = useRef(current);
  latest.current = current;
  useEffect(() => {
    // The user may have chosen another item in the meantime.
    const timer = setTimeout(() => scrollTo(latest.current), FIRST_SCROLL);
    return () => clearTimeout(timer);
  }, []);

  const onScroll = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
        useNativeDriver: NATIVE_DRIVER,
        listener: scrollProps.onScroll,
      }),
    [offset, scrollProps],
  );
  return (
    <View {...adjustable(accessibilityLabel, data[current], step)} style={[style, styles.box]}>
      <GradientLine />
      <View style={styles.circle} />
      <Animated.ScrollView
        accessibilityLabel={accessibilityLabel}
        accessibilityRole="radiogroup"
        contentContainerStyle={{ paddingHorizontal: SPARE * SLOT }}
        horizontal
        importantForAccessibility="no-hide-descendants"
        keyboardShouldPersistTaps="handled"
        ref={list}
        showsHorizontalScrollIndicator={false}
        snapToInterval={SLOT}
        style={styles.list}
        {...scrollProps}
        onScroll={onScroll}
      >
        {data.map((text, index) => (
          <WheelItem
            index={index}
            isChosen={index === current}
            key={text}
            offset={offset}
            onPress={pressItem}
            text={text}
          />
        ))}
      </Animated.ScrollView>
      <GradientLine />
    </View>
  );
}
