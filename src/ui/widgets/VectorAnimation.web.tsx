import player from 'lottie-web/build/player/lottie_light.min';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { VectorAnimationProps } from './VectorAnimation.types';

/** In a browser the phones' player would download an engine of 2 MB from a public address; this player needs none. */
export default function VectorAnimation({ source, loop = true, onFinish, style }: VectorAnimationProps) {
  const box = useRef<View>(null);
  const latest = useRef(onFinish);
  latest.current = onFinish;
  useEffect(() => {
    // The player changes the document that it gets.
    const animationData = structuredClone(source);
    const container = box.current as unknown as Element;
    try {
      const animation = player.loadAnimation({ container, animationData, loop, autoplay: true, renderer: 'svg' });
      animation.addEventListener('complete', () => latest.current?.());
      return () => animation.destroy();
    } catch (error) {
      // A document that the player cannot read must not crash the screen.
      console.debug('animation', error);
      return undefined;
    }
  }, [source, loop]);
  return <View ref={box} style={style} />;
}
