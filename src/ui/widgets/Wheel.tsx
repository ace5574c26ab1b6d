import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, type ViewProps, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { valueAfterKey } from './sliderValue';

export interface WheelProps {
  items: readonly string[];
  index: number;
  /** Told where the wheel comes to rest. The caller passes the new index back. */
  onIndex: (index: number) => void;
  accessibilityLabel: string;
}

export const SLOT = 40;
const SLOTS = 5;

const snapping = (style: object) => style as ViewStyle;

const styles = StyleSheet.create({
  // React Native's own snapping does nothing in a browser.
  wheel: { height: SLOT * SLOTS, flexGrow: 1, flexBasis: 0, ...snapping({ scrollSnapType: 'y mandatory' }) },
  // Each item can reach the middle.
  items: { paddingVertical: ((SLOTS - 1) / 2) * SLOT },
  item: { height: SLOT, alignItems: 'center', justifyContent: 'center', ...snapping({ scrollSnapAlign: 'center' }) },
});

interface ItemProps {
  text: string;
  place: number;
  isChosen: boolean;
  onPress: (place: number) => void;
}

const Item = memo(function Item({ text, place, isChosen, onPress }: ItemProps) {
  return (
    <Pressable accessible={false} onPress={() => onPress(place)} style={styles.item} tabIndex={-1}>
      <TextView color={isChosen ? Color.Text1 : Color.Text4} type={isChosen ? TextType.Headline4 : TextType.Body}>
        {text}
      </TextView>
    </Pressable>
  );
});

/** A column of texts of which the one in the middle is chosen: by touch, mouse wheel, press or the arrow keys. */
export function Wheel({ items, index, onIndex, accessibilityLabel }: WheelProps) {
  const list = useRef<ScrollView>(null);
  const [middle, setMiddle] = useState(index);
  const [turns, setTurns] = useState(0);
  const last = items.length - 1;
  const placeAt = (y: number) => Math.max(0, Math.min(last, Math.round(y / SLOT)));
  const turnTo = (place: number, animated: boolean) => {
    headFor({ y: place * SLOT });
    list.current?.scrollTo({ y: place * SLOT, animated });
  };

  const latest = useRef(onIndex);
  latest.current = onIndex;
  const press = useMemo(() => (place: number) => latest.current(place), []);
  const { props: rest, headFor } = useScrollRest(
    ({ y }) => {
      const place = placeAt(y);
      setMiddle(place);
      setTurns((before) => before + 1);
      if (place !== index) onIndex(place);
    },
    () => turnTo(index, false),
  );
  const isDrawn = useRef(false);
  // Also after a turn that the owner has not accepted.
  useEffect(() => {
    if (isDrawn.current) turnTo(index, true);
  }, [index, last, turns]);

  const range = { min: 0, max: last, step: 1 };
  const keys = {
    onKeyDown: (event: KeyboardEvent) => {
      // Down is where the next item stands.
      const key = { ArrowDown: 'ArrowUp', ArrowUp: 'ArrowDown' }[event.key] ?? event.key;
      const next = valueAfterKey(key, index, range);
      if (next === undefined) return;
      event.preventDefault();
      onIndex(next);
    },
  } as ViewProps;
  return (
    <ScrollView
      {...rest}
      {...keys}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      accessibilityLabel={accessibilityLabel}
      aria-valuemax={last}
      aria-valuemin={0}
      aria-valuenow={index}
      aria-valuetext={items[index]}
      contentContainerStyle={styles.items}
      nestedScrollEnabled
      onAccessibilityAction={({ nativeEvent }) =>
        onIndex(Math.max(0, Math.min(last, index + (nativeEvent.actionName === 'increment' ? 1 : -1))))
      }
      onLayout={(event) => {
        rest.onLayout(event);
        if (!isDrawn.current) turnTo(index, false);
        isDrawn.current = true;
      }}
      onScroll={(event) => {
        rest.onScroll(event);
        setMiddle(placeAt(event.nativeEvent.contentOffset.y));
      }}
      ref={list}
      role="spinbutton"
      showsVerticalScrollIndicator={false}
      snapToInterval={SLOT}
      style={styles.wheel}
      tabIndex={0}
    >
      {items.map((text, place) => (
        <Item isChosen={place === middle} key={text} onPress={press} place={place} text={text} />
      ))}
    </ScrollView>
  );
}
