import { createContext, useContext, useEffect, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import type { EventBus } from '@/services/eventBus';
import type { Component } from '../types';
import { DrawAll } from './Draw';

/** Notifies when the canvas is scrolled. Null in a sheet, where long lists are drawn as a whole. */
export const Scrolls = createContext<EventBus<void> | null>(null);

/** The rows of a long list are drawn, or replaced by empty space, in blocks of this size. */
const BLOCK_ROWS = 12;
const estimatedHeight = BLOCK_ROWS * 56;

interface LongListProps {
  components: Component[];
  gap: number;
}

/** A list with more rows than this is drawn by `LongList`. */
export const LONG_LIST_ROWS = 4 * BLOCK_ROWS;

/** Rows one below the other. Only those near the visible part are drawn: up to one screen above and below it. */
export function LongList(props: LongListProps) {
  const scrolls = useContext(Scrolls);
  return scrolls ? <Blocks {...props} scrolls={scrolls} /> : <DrawAll components={props.components} />;
}

function Blocks({ components, gap, scrolls }: LongListProps & { scrolls: EventBus<void> }) {
  const window = useWindowDimensions();
  const count = Math.ceil(components.length / BLOCK_ROWS);
  const list = useRef<View>(null);
  const heights = useRef<number[]>([]).current;
  const [drawn, setDrawn] = useState({ from: 0, to: 1 });
  const heightOf = (index: number) => heights[index] ?? estimatedHeight;

  const updateDrawn = () =>
    list.current?.measureInWindow((_x, top, _width, height) => {
      // The list is covered by another screen.
      if (height === 0) return;
      let below = top;
      const isNear = Array.from({ length: count }, (_, index) => {
        const above = below;
        below += heightOf(index) + gap;
        return below > -window.height && above < 2 * window.height;
      });
      const from = Math.max(0, isNear.indexOf(true));
      const to = isNear.lastIndexOf(true) + 1;
      setDrawn((held) => (held.from === from && held.to === to ? held : { from, to }));
    });
  const latest = useRef(updateDrawn);
  latest.current = updateDrawn;
  useEffect(() => scrolls.onChanged(() => latest.current()), [scrolls]);

  return (
    <View collapsable={false} onLayout={updateDrawn} ref={list} style={{ gap }}>
      {Array.from({ length: count }, (_, index) => {
        const rows = components.slice(index * BLOCK_ROWS, (index + 1) * BLOCK_ROWS);
        const isDrawn = index >= drawn.from && index < drawn.to;
        return (
          <View
            key={rows[0]?.id}
            onLayout={({ nativeEvent }) => {
              if (isDrawn && nativeEvent.layout.height > 0) heights[index] = nativeEvent.layout.height;
            }}
            style={isDrawn ? { gap } : { height: heightOf(index) }}
          >
            {isDrawn ? DrawAll({ components: rows }) : null}
          </View>
        );
      })}
    </View>
  );
}
