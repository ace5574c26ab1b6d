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
    /** What stands there in the end. */
    finalValueString: string;
    /** How a value on the way is written. */
    format: (value: number) => string;
    marginRight: number;
  };
  returnsPercentInfo: Figure & { returnsPercent: string };
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'baseline', overflow: 'hidden' } });

/** From 0 to 1 over the figure's time, once; 1 at once where nothing is to move. */
function useShare({ startDelay, duration, shouldAnimate }: Figure): number {
  const [share, setShare] = useState(shouldAnimate ? 0 : 1);
  useEffect(() => {
    if (share === 1) return undefined;
    const begun = Date.now() + startDelay;
    let frame = requestAnimationFrame(function next() {
      const now = Math.min(1, Math.max(0, (Date.now() - begun) / duration));
      setShare(now);
      if (now < 1) frame = requestAnimationFrame(next);
    });
    return () => cancelAnimationFrame(frame);
  }, []);
  return share;
}

/** Of the figures in Inter, in ems. */
const WIDEST = 0.66;

const slowingDown = (share: number) => 1 - (1 - share) ** 3;

/** A sum that counts up to its value, then how it has changed. */
export function PortfolioAnimatorView(props: PortfolioAnimatorProps) {
  const { availableWidth, height, currentValueInfo: value, returnsPercentInfo: returns } = props;
  const counted = useShare(value);
  const shown = useShare(returns);
  // Sized by what stands there in the end, so that nothing grows or shrinks on the way.
  const room = availableWidth - value.marginRight - returns.returnsPercent.length * WIDEST * returns.textSize;
  const textSize = sizeWithin(room, value.prefix + value.finalValueString, value);
  const figure =
    counted === 1
      ? value.finalValueString
      : value.format(Math.floor(value.initialValue + (value.finalValue - value.initialValue) * slowingDown(counted)));
  const look = ({ textColor, textSize, fontFamily }: Figure) => ({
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
      <TextView style={[look({ ...value, textSize }), { marginRight: value.marginRight }]}>
        {value.prefix + figure}
      </TextView>
      {returns.returnsPercent ? (
        <TextView style={[look(returns), { opacity: shown }]}>{returns.returnsPercent}</TextView>
      ) : null}
    </View>
  );
}
