import player from 'lottie-web/build/player/lottie_light.min';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { VectorAnimationProps } from './VectorAnimation.types';

/** The phones' player would fetch an engine of 2 MB from a public address here; this one brings all it needs. */
export default function VectorAnimation({ source, loop = true, onFinish, style }: VectorAnimationProps) {
  const box = useRef<View>(null);
  const latest = useRef(onFinish);
  latest.current = onFinish;
  useEffect(() => {
    // The player writes into the document that it is given.
    const animationData = structuredClone(source);
    const container = box.current as unknown as Element;
    try {
      const animation = player.loadAnimation({ container, animationData, loop, autoplay: true, renderer: 'svg' });
      animation.addEventListener('complete', () => latest.current?.());
      return () => animation.destroy();
    } catch (error) {
      // A document that the player cannot read must not take the screen with it.
      console.debug('animation', error);
      return undefined;
    }
  }, [source, loop]);
  return <View ref={box} style={style} />;
}
