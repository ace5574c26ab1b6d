import LottieView, { type AnimationObject } from 'lottie-react-native';
import type { VectorAnimationProps } from './VectorAnimation.types';

/** Import it lazily, so that its player is only loaded with the first animation. */
export default function VectorAnimation({ source, loop = true, onFinish, style }: VectorAnimationProps) {
  return (
    <LottieView
      autoPlay
      loop={loop}
      onAnimationFinish={(isCancelled) => !isCancelled && onFinish?.()}
      resizeMode="contain"
      source={source as AnimationObject}
      style={style}
    />
  );
}
