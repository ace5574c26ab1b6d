import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { Drawing } from '@/ui/illustrations/Drawing';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { ResultPage } from '@/ui/widgets/ResultPage';

interface Props {
  title: string;
  text?: string;
  /** Called once, after the user had time to read the page. */
  onEnd: () => void;
}

const APPEARS_MS = 400;
const READ_MS = 2000;

/** Confirms that something is done, and continues by itself after a moment. */
export function MomentPage({ title, text, onEnd }: Props) {
  const size = useRef(new Animated.Value(0.8)).current;
  const latest = useRef(onEnd);
  latest.current = onEnd;
  useEffect(() => {
    const easing = Easing.out(Easing.back(2));
    Animated.timing(size, { toValue: 1, duration: APPEARS_MS, easing, useNativeDriver: NATIVE_DRIVER }).start();
    // A timer, since a phone with animations turned off reports the end of the animation at once.
    const timer = setTimeout(() => latest.current(), READ_MS);
    return () => clearTimeout(timer);
  }, [size]);
  const picture = (
    <Animated.View style={{ transform: [{ scale: size }] }}>
      <Drawing name="order-placed" width={160} />
    </Animated.View>
  );
  return <ResultPage is="done" picture={picture} text={text} title={title} />;
}
