import { Children, isValidElement, memo, type ReactNode, useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import { PagerPage } from '@/app/navigation/useStayCheck';
import { ScrollView } from '@/ui/kit/ScrollView';
import { usePropState } from '@/ui/kit/usePropState';
import { useScrollRest } from '@/ui/kit/useScrollRest';
import { dragWithMouse } from './mouseDrag';
import type { PagerProps } from './Pager.types';
import { usePageHeight } from './usePageHeight';

const snapping = (style: object) => style as ViewStyle;

const styles = StyleSheet.create({
  scroller: { ...StyleSheet.absoluteFill, ...snapping({ scrollSnapType: 'x mandatory' }) },
  pages: { width: '100%', height: '100%' },
  page: { width: '100%', flexShrink: 0, ...snapping({ scrollSnapAlign: 'start', scrollSnapStop: 'always' }) },
  fitted: { alignSelf: 'flex-start' },
});

/** A mouse drag over this part of the width turns the page. */
const TURNING = 0.15;
const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

interface PageProps {
  isShown: boolean;
  /** Given if the pager is as high as its visible page. */
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

/** `Children.toArray` gives each child a key, and with it a new element around the same props. */
const isSameChild = (one: ReactNode, other: ReactNode) =>
  one === other ||
  (isValidElement(one) && isValidElement(other) && one.type === other.type && one.props === other.props);

/** Memoized, so that turning a page renders only the pages that change: there may be hundreds. */
const Page = memo(
  function Page({ isShown, onLayout, children }: PageProps) {
    const box = useRef<View>(null);
    // Otherwise the Tab key would scroll to a page that is not visible.
    useLayoutEffect(() => {
      (box.current as unknown as HTMLElement).inert = !isShown;
    }, [isShown]);
    return (
      <View onLayout={onLayout} ref={box} style={[styles.page, onLayout && styles.fitted]}>
        <PagerPage isShown={isShown}>{children}</PagerPage>
      </View>
    );
  },
  (one, other) =>
    one.isShown === other.isShown && one.onLayout === other.onLayout && isSameChild(one.children, other.children),
);

/** CSS scroll snapping handles touch, trackpad and nested pagers; the mouse and the arrow keys are handled here. */
export function Pager(props: PagerProps) {
  const { page, onPage, animated = true, gap = 0, fitsPage = false, style, accessibilityLabel, children } = props;
  // Memoized, so that turning a page does not render the others again.
  const pages = useMemo(() => Children.toArray(children), [children]);
  const [shown, setShown] = usePropState(page);
  const fitted = usePageHeight(page);
  const list = useRef<ScrollView>(null);
  /** `targetPage` is the page to which the caller, the mouse or a key is turning, but not a finger. */
  const place = useRef<{ reported: number; targetPage?: number; width?: number }>({ reported: page }).current;

  const scroller = (): HTMLElement => list.current?.getScrollableNode();
  const pageAt = (left: number) => Math.round(left / (scroller().clientWidth + gap));
  const turnTo = (index: number, isAnimated: boolean) => {
    place.targetPage = isAnimated ? index : undefined;
    const x = index * (scroller().clientWidth + gap);
    willScrollTo({ x });
    list.current?.scrollTo({ x, animated: isAnimated });
  };

  const { props: scrollProps, willScrollTo } = useScrollRest(({ x }) => {
    scroller().style.scrollSnapType = '';
    place.targetPage = undefined;
    const index = pageAt(x);
    setShown(index);
    if (index === place.reported) return;
    place.reported = index;
    onPage?.(index);
  });

  useLayoutEffect(() => turnTo(page, false), []);
  useEffect(() => {
    if (page === place.reported) return;
    place.reported = page;
    turnTo(page, animated);
  }, [page]);

  const latest = useRef({ pageAt, turnTo, count: pages.length });
  latest.current = { pageAt, turnTo, count: pages.length };
  useEffect(() => {
    const node = scroller();
    const turnBy = (from: number, step: number) => {
      const { turnTo, count } = latest.current;
      turnTo(Math.min(count - 1, Math.max(0, from + step)), true);
    };
    const press = (event: KeyboardEvent) => {
      const step = STEPS[event.key];
      if (!step || event.target !== node) return;
      event.preventDefault();
      turnBy(place.targetPage ?? latest.current.pageAt(node.scrollLeft), step);
    };
    node.addEventListener('keydown', press);
    let from = 0;
    const stopDrag = dragWithMouse(node, {
      onStart: () => {
        from = place.reported;
        scrollProps.onTouchStart();
      },
      onEnd: (distance) => {
        scrollProps.onTouchEnd();
        turnBy(from, Math.abs(distance) > node.clientWidth * TURNING ? -Math.sign(distance) : 0);
      },
    });
    return () => {
      node.removeEventListener('keydown', press);
      stopDrag();
    };
  }, []);

  return (
    <View style={[style, fitsPage && fitted.style]}>
      <ScrollView
        {...scrollProps}
        accessibilityLabel={accessibilityLabel}
        contentContainerStyle={[styles.pages, { columnGap: gap }]}
        horizontal
        onLayout={(event) => {
          scrollProps.onLayout(event);
          const { width } = event.nativeEvent.layout;
          if (width !== place.width) turnTo(place.reported, false);
          place.width = width;
        }}
        onScroll={(event) => {
          scrollProps.onScroll(event);
          // A browser may report the last scroll after the pages have been unmounted.
          if (place.targetPage === undefined && list.current) setShown(pageAt(event.nativeEvent.contentOffset.x));
        }}
        onTouchStart={() => {
          scrollProps.onTouchStart();
          place.targetPage = undefined;
        }}
        ref={list}
        role="group"
        showsHorizontalScrollIndicator={false}
        style={styles.scroller}
        tabIndex={0}
      >
        {pages.map((child, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is identified by its index
          <Page isShown={index === shown} key={index} onLayout={fitsPage ? fitted.measure(index) : undefined}>
            {child}
          </Page>
        ))}
      </ScrollView>
    </View>
  );
}
