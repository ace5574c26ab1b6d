import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import type { TrackingData } from '@/names/tracking';
import { useAnchor } from '@/ui/kit/anchored';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { PressArea } from '@/ui/kit/PressArea';
import { ScreenLayer } from '@/ui/kit/ScreenLayer';
import { useTheme } from '@/ui/theme/ThemeContext';
import { bubbleAcross, bubbleDown, bubbleWidth } from './tooltipPlace';

export interface TooltipProps {
  /** Content of the bubble; its texts need the colour `ContrastText`. */
  content?: ReactNode;
  /** Opens the bubble above the anchor. */
  isTop?: boolean;
  trackingData?: TrackingData;
  width?: number;
  /** Screen-reader label of an anchor without a text. */
  accessibilityLabel?: string;
  children?: ReactNode;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, outlineStyle: 'solid', outlineWidth: 0 },
  anchor: { alignSelf: 'flex-start' },
  arrow: { position: 'absolute', width: 20, height: 20, borderRadius: 4, transform: [{ rotate: '45deg' }] },
  bubble: { position: 'absolute', borderRadius: 12, padding: 16 },
});

/** An explanation that opens on a tap of its anchor and closes on the next tap anywhere. */
export function Tooltip({
  content,
  isTop = false,
  trackingData,
  width = 232,
  accessibilityLabel,
  children,
}: TooltipProps) {
  const theme = useTheme();
  const window = useWindowDimensions();
  const { anchor, place, open, close } = useAnchor();
  const [height, setHeight] = useState(0);
  const ownWidth = bubbleWidth(width);
  const across = place && bubbleAcross(place, ownWidth, window.width);
  const down = place && bubbleDown(place, isTop, height);
  const look = { backgroundColor: theme[Color.ConrastBG], opacity: height > 0 ? 1 : 0 };
  return (
    <>
      <PressArea
        accessibilityLabel={accessibilityLabel}
        accessibilityRole="button"
        hitSlop={8}
        isStill
        onPress={open}
        ref={anchor}
        style={styles.anchor}
        trackingData={trackingData}
      >
        {children}
      </PressArea>
      {across && down ? (
        <ScreenLayer onRequestClose={close}>
          <PressArea isStill onPress={close} style={styles.layer}>
            <View style={[styles.arrow, look, { left: across.arrow, top: down.arrow }]} />
            <LiveRegion
              onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
              style={[styles.bubble, look, { width: ownWidth, left: across.bubble, top: down.bubble }]}
            >
              {content}
            </LiveRegion>
          </PressArea>
        </ScreenLayer>
      ) : null}
    </>
  );
}
