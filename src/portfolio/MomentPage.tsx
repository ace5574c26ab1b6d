import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { Drawing, type DrawingName } from '@/ui/illustrations/Drawing';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { ResultPage } from '@/ui/widgets/ResultPage';

interface Props {
  title: string;
  text?: string;
  drawing?: DrawingName;
  /** What comes next; told once. */
  onEnd: () => void;
}

const APPEARS_MS = 400;
const READ_MS = 2000;

/** Says for a moment that something is done, and goes on by itself. */
export function MomentPage({ title, text, drawing = 'order-placed', onEnd }: Props) {
  const size = useRef(new Animated.Value(0.8)).current;
  const latest = useRef(onEnd);
  latest.current = onEnd;
  useEffect(() => {
    const easing = Easing.out(Easing.back(2));
    Animated.timing(size, { toValue: 1, duration: APPEARS_MS, easing, useNativeDriver: NATIVE_DRIVER }).start();
    // Not the end of the animation: a phone with animations switched off reports it at once.
    const timer = setTimeout(() => latest.current(), READ_MS);
    return () => clearTimeout(timer);
  }, [size]);
  const picture = (
    <Animated.View style={{ transform: [{ scale: size }] }}>
      <Drawing name={drawing} width={160} />
    </Animated.View>
  );
  return <ResultPage is="done" picture={picture} text={text} title={title} />;
}
