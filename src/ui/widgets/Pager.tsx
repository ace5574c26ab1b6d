import { Children, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import PagerView from 'react-native-pager-view';
import { PagerPage } from '@/app/navigation/useStayCheck';
import { usePropState } from '@/ui/kit/usePropState';
import type { PagerProps } from './Pager.types';
import { usePageHeight } from './usePageHeight';

const styles = StyleSheet.create({
  all: { flex: 1 },
  // A pager that fits its page has no height before the page is measured, and would leave none to a page in its flow.
  measured: { position: 'absolute', top: 0, left: 0, right: 0 },
});

export function Pager(props: PagerProps) {
  const { page, onPage, animated = true, gap = 0, fitsPage = false, style, accessibilityLabel, children } = props;
  const pages = useMemo(() => Children.toArray(children), [children]);
  const [shown, setShown] = usePropState(page);
  const fitted = usePageHeight(page);
  const view = useRef<PagerView>(null);
  const place = useRef({ isMoving: false, selected: page, reported: page }).current;

  useEffect(() => {
    if (page === place.reported) return;
    place.reported = page;
    place.selected = page;
    if (animated) view.current?.setPage(page);
    else view.current?.setPageWithoutAnimation(page);
  }, [page]);

  return (
    <View accessibilityLabel={accessibilityLabel} style={[style, fitsPage && fitted.style]}>
      <PagerView
        initialPage={page}
        // The native view also reports pages during a swipe and when it is mounted: only the page where it stops
        // counts.
        onPageScrollStateChanged={({ nativeEvent }) => {
          place.isMoving = nativeEvent.pageScrollState !== 'idle';
          if (place.isMoving || place.selected === place.reported) return;
          place.reported = place.selected;
          setShown(place.selected);
          onPage?.(place.selected);
        }}
        onPageSelected={({ nativeEvent }) => {
          if (place.isMoving) place.selected = nativeEvent.position;
        }}
        pageMargin={gap}
        ref={view}
        style={styles.all}
      >
        {pages.map((child, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is identified by its index
          <View aria-hidden={index !== shown} collapsable={false} key={index}>
            <PagerPage isShown={index === shown}>
              {fitsPage ? (
                <View onLayout={fitted.measure(index)} style={styles.measured}>
                  {child}
                </View>
              ) : (
                child
              )}
            </PagerPage>
          </View>
        ))}
      </PagerView>
    </View>
  );
}
