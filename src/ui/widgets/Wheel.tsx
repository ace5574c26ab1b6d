import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { PressArea } from '@/ui/kit/PressArea';
import { ScrollView } from '@/ui/kit/ScrollView';
import { adjustable } from '@/ui/kit/screenReader';
import { TextView } from '@/ui/kit/TextView';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { valueAfterKey } from './sliderValue';

export interface WheelProps {
  items: readonly string[];
  index: number;
  /** Called when the wheel stops at another item. The caller passes the new index back. */
  onIndex: (index: number) => void;
  accessibilityLabel: string;
  /** Three large rows instead of five small ones, for a single wheel. */
  large?: boolean;
  /** Texts above the first and below the last item, which cannot be chosen. */
  beyond?: readonly [string, string];
}

export const SLOT = 40;
const SMALL = { slot: SLOT, slots: 5, chosen: TextType.Headline4, other: TextType.Body };
const LARGE = { slot: 50, slots: 3, chosen: TextType.H1, other: TextType.Headline4 };

const snapping = (style: object) => style as ViewStyle;

const styles = StyleSheet.create({
  // React Native's own snapping does nothing in a browser.
  wheel: { flexGrow: 1, flexBasis: 0, ...snapping({ scrollSnapType: 'y mandatory' }) },
  beyond: { alignItems: 'center', justifyContent: 'center' },
  item: { alignItems: 'center', justifyContent: 'center', ...snapping({ scrollSnapAlign: 'center' }) },
});

interface ItemProps {
  text: string;
  place: number;
  isChosen: boolean;
  size: typeof SMALL | typeof LARGE;
  onPress: (place: number) => void;
}

const Item = memo(function Item({ text, place, isChosen, size, onPress }: ItemProps) {
  return (
    <PressArea isTouchOnly isStill onPress={() => onPress(place)} style={[styles.item, { height: size.slot }]}>
      <TextView color={isChosen ? Color.Text1 : Color.Text4} type={isChosen ? size.chosen : size.other}>
        {text}
      </TextView>
    </PressArea>
  );
});

const Beyond = ({ height, text }: { height: number; text?: string }) => (
  <View aria-hidden style={[styles.beyond, { height }]}>
    {text ? (
      <TextView color={Color.Text4} type={LARGE.other}>
        {text}
      </TextView>
    ) : null}
  </View>
);

/**
 * A vertical wheel of texts; the text in the middle is chosen. The user turns it by touch, mouse wheel, a press on an
 * item, or the arrow keys.
 */
export function Wheel({ items, index, onIndex, accessibilityLabel, large = false, beyond }: WheelProps) {
  const size = large ? LARGE : SMALL;
  const { slot, slots } = size;
  // Space above the first and below the last item, so that each can reach the middle.
  const room = ((slots - 1) / 2) * slot;
  const list = useRef<ScrollView>(null);
  const [middle, setMiddle] = useState(index);
  const [turns, setTurns] = useState(0);
  const last = items.length - 1;
  const placeAt = (y: number) => Math.max(0, Math.min(last, Math.round(y / slot)));
  const turnTo = (place: number, animated: boolean) => {
    willScrollTo({ y: place * slot });
    list.current?.scrollTo({ y: place * slot, animated });
  };

  const latest = useRef(onIndex);
  latest.current = onIndex;
  const press = useMemo(() => (place: number) => latest.current(place), []);
  const { props: scrollProps, willScrollTo } = useScrollRest(
    ({ y }) => {
      const place = placeAt(y);
      setMiddle(place);
      setTurns((before) => before + 1);
      if (place !== index) onIndex(place);
    },
    () => turnTo(index, false),
  );
  const isLaidOut = useRef(false);
  // `turns` is there for a caller that has not accepted the new index: the wheel then turns back.
  useEffect(() => {
    if (isLaidOut.current) turnTo(index, true);
  }, [index, last, turns]);

  const range = { min: 0, max: last, step: 1 };
  const keys = {
    onKeyDown: (event: KeyboardEvent) => {
      // The next item is below, so "ArrowDown" must increase the index.
      const key = { ArrowDown: 'ArrowUp', ArrowUp: 'ArrowDown' }[event.key] ?? event.key;
      const next = valueAfterKey(key, index, range);
      if (next === undefined) return;
      event.preventDefault();
      onIndex(next);
    },
  } as ViewProps;
  const step = (by: 1 | -1) => onIndex(Math.max(0, Math.min(last, index + by)));
  const look = [styles.wheel, { height: slot * slots }];
  return (
    <View {...adjustable(accessibilityLabel, items[index], step)} style={look}>
      <ScrollView
        {...scrollProps}
        {...keys}
        accessibilityLabel={accessibilityLabel}
        aria-valuemax={last}
        aria-valuemin={0}
        aria-valuenow={index}
        aria-valuetext={items[index]}
        importantForAccessibility="no-hide-descendants"
        nestedScrollEnabled
        onLayout={(event) => {
          scrollProps.onLayout(event);
          if (!isLaidOut.current) turnTo(index, false);
          isLaidOut.current = true;
        }}
        onScroll={(event) => {
          scrollProps.onScroll(event);
          setMiddle(placeAt(event.nativeEvent.contentOffset.y));
        }}
        ref={list}
        role="spinbutton"
        showsVerticalScrollIndicator={false}
        snapToInterval={slot}
        style={look}
        tabIndex={0}
      >
        <Beyond height={room} text={beyond?.[0]} />
        {items.map((text, place) => (
          <Item isChosen={place === middle} key={text} onPress={press} place={place} size={size} text={text} />
        ))}
        <Beyond height={room} text={beyond?.[1]} />
      </ScrollView>
    </View>
  );
}
