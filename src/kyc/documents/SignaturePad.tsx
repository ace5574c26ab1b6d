import { type Ref, useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { G, Path } from 'react-native-svg';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { finishedStroke, fitted, type Point, pointsToSvg } from './signature';

export type Strokes = readonly (readonly Point[])[];

interface Props {
  strokes: Strokes;
  /** Called with all strokes; the last one is the one being drawn. */
  onDraw: (strokes: Strokes, isFinished: boolean) => void;
  /** The drawing without the pad, to capture it as a picture. */
  drawing: Ref<View>;
}

const INK = {
  stroke: '#000000',
  strokeWidth: 4,
  fill: 'none',
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

const styles = StyleSheet.create({
  pad: { flex: 1, borderRadius: DIMENS.radius20, overflow: 'hidden', ...({ touchAction: 'none' } as ViewStyle) },
  drawing: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});

const pointOf = ({ nativeEvent }: GestureResponderEvent): Point => ({
  x: nativeEvent.locationX,
  y: nativeEvent.locationY,
  time: nativeEvent.timestamp,
});

function Paper({ strokes, onDraw, drawing }: Props) {
  const theme = useTheme();
  const isDrawing = useRef(false);
  // Several touch events may come before the next render.
  const latest = useRef(strokes);
  latest.current = strokes;

  const update = (next: Strokes, isFinished: boolean) => {
    latest.current = next;
    onDraw(next, isFinished);
  };
  const last = () => latest.current.at(-1) ?? [];
  const begin = (event: GestureResponderEvent) => {
    isDrawing.current = true;
    update([...latest.current, [pointOf(event)]], false);
  };
  const move = (event: GestureResponderEvent) => {
    if (isDrawing.current) update([...latest.current.slice(0, -1), [...last(), pointOf(event)]], false);
  };
  const end = () => {
    if (!isDrawing.current) return;
    isDrawing.current = false;
    update([...latest.current.slice(0, -1), finishedStroke(last())], true);
  };
  return (
    <View
      accessibilityLabel="Signature"
      accessibilityRole="image"
      onLayout={({ nativeEvent }) => {
        const whole = fitted(latest.current, nativeEvent.layout);
        if (whole !== latest.current) update(whole, false);
      }}
      onMoveShouldSetResponder={() => true}
      onResponderGrant={begin}
      onResponderMove={move}
      onResponderRelease={end}
      onResponderTerminate={end}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => true}
      style={[styles.pad, { backgroundColor: theme[Color.BG2] }]}
    >
      <View collapsable={false} ref={drawing} style={styles.drawing}>
        <Svg height="100%" width="100%">
          <G>
            {strokes.map((points, position) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a stroke never changes its place
              <Path key={position} {...INK} d={pointsToSvg(points)} />
            ))}
          </G>
        </Svg>
      </View>
    </View>
  );
}

/** Light with black strokes in both themes, since the signature is sent like that. */
export const SignaturePad = (props: Props) => (
  <Ground is="light">
    <Paper {...props} />
  </Ground>
);
