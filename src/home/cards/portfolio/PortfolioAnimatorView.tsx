import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextView } from '@/ui/kit';
import { sizeWithin } from '@/ui/kit/figureWidth';

interface Figure {
  textColor: string;
  textSize: number;
  fontFamily: string;
  /** In milliseconds. */
  startDelay: number;
  duration: number;
  shouldAnimate: boolean;
}

export interface PortfolioAnimatorProps {
  availableWidth: number;
  height: number;
  currentValueInfo: Figure & {
    prefix: string;
    initialValue: number;
    finalValue: number;
    /** The text at the end of the animation. */
    finalValueString: string;
    /** Formats the values during the animation. */
    format: (value: number) => string;
    marginRight: number;
  };
  returnsPercentInfo: Figure & { returnsPercent: string };
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'baseline', overflow: 'hidden' } });

/** The progress of a figure's animation, from 0 to 1. Always 1 if the figure is not animated. */
function useProgress({ startDelay, duration, shouldAnimate }: Figure): number {
  const [progress, setProgress] = useState(shouldAnimate ? 0 : 1);
  useEffect(() => {
    if (progress === 1) return undefined;
    const startTime = Date.now() + startDelay;
    let frame = requestAnimationFrame(function next() {
      const now = Math.min(1, Math.max(0, (Date.now() - startTime) / duration));
      setProgress(now);
      if (now < 1) frame = requestAnimationFrame(next);
    });
    return () => cancelAnimationFrame(frame);
  }, []);
  return progress;
}

/** The width of the widest digit of the font Inter, in ems. */
const WIDEST_DIGIT = 0.66;

const easeOut = (progress: number) => 1 - (1 - progress) ** 3;

/** An amount that counts up to its value, then the returns in percent. */
export function PortfolioAnimatorView(props: PortfolioAnimatorProps) {
  const { availableWidth, height, currentValueInfo: value, returnsPercentInfo: returns } = props;
  const counted = useProgress(value);
  const shown = useProgress(returns);
  // The final text decides the font size, so that it does not change during the animation.
  const room = availableWidth - value.marginRight - returns.returnsPercent.length * WIDEST_DIGIT * returns.textSize;
  const textSize = sizeWithin(room, value.prefix + value.finalValueString, value);
  const figure =
    counted === 1
      ? value.finalValueString
      : value.format(Math.floor(value.initialValue + (value.finalValue - value.initialValue) * easeOut(counted)));
  const textStyle = ({ textColor, textSize, fontFamily }: Figure) => ({
    color: textColor,
    fontSize: textSize,
    fontFamily,
    lineHeight: height,
  });
  return (
    <View
      accessibilityLabel={[value.prefix + value.finalValueString, returns.returnsPercent].filter(Boolean).join(', ')}
      accessible
      style={[styles.row, { width: availableWidth, height }]}
    >
      <TextView style={[textStyle({ ...value, textSize }), { marginRight: value.marginRight }]}>
        {value.prefix + figure}
      </TextView>
      {returns.returnsPercent ? (
        <TextView style={[textStyle(returns), { opacity: shown }]}>{returns.returnsPercent}</TextView>
      ) : null}
    </View>
  );
}
