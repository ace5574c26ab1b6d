import { Children, isValidElement, memo, type ReactNode, useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { PageOfPager } from '@/app/navigation/useStayCheck';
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

/** A mouse that has gone this part of a page turns it. */
const TURNING = 0.15;
const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

interface PageProps {
  isShown: boolean;
  /** Given when the pager is as high as its page. */
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

/** The list of pages gives each of them a key, and with it a new element around the old properties. */
const isSameChild = (one: ReactNode, other: ReactNode) =>
  one === other ||
  (isValidElement(one) && isValidElement(other) && one.type === other.type && one.props === other.props);

/** A turn draws only the pages that it changes: there may be hundreds. */
const Page = memo(
  function Page({ isShown, onLayout, children }: PageProps) {
    const box = useRef<View>(null);
    // The tab key would scroll into a page that lies beside the view.
    useLayoutEffect(() => {
      (box.current as unknown as HTMLElement).inert = !isShown;
    }, [isShown]);
    return (
      <View onLayout={onLayout} ref={box} style={[styles.page, onLayout && styles.fitted]}>
        <PageOfPager isShown={isShown}>{children}</PageOfPager>
      </View>
    );
  },
  (one, other) =>
    one.isShown === other.isShown && one.onLayout === other.onLayout && isSameChild(one.children, other.children),
);

/** The browser's own snapping brings touch, trackpad and nesting; the mouse and the keys are added. */
export function Pager(props: PagerProps) {
  const { page, onPage, animated = true, gap = 0, fitsPage = false, style, accessibilityLabel, children } = props;
  // Kept, so that a turn draws none of them anew.
  const pages = useMemo(() => Children.toArray(children), [children]);
  const [shown, setShown] = usePropState(page);
  const fitted = usePageHeight(page);
  const list = useRef<ScrollView>(null);
  /** `goal` is where a turn leads that nobody's finger leads. */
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
          // A browser tells of the last scroll when the pages may be gone.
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
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is known by its place
          <Page isShown={index === shown} key={index} onLayout={fitsPage ? fitted.measure(index) : undefined}>
            {child}
          </Page>
        ))}
      </ScrollView>
    </View>
  );
}
