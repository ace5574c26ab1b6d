import { type ComponentType, useEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { VectorAnimationProps } from './VectorAnimation.types';

export interface PlayOnceProps {
  /** Gives the parsed Lottie document; called once. */
  load: () => Promise<object>;
  /**
   * Called once: when the animation has ended, or when it could not be loaded or shown. The next step of a screen can
   * therefore wait for it.
   */
  onEnd: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The longest wait for the animation's file. */
const LOADING_MS = 5000;
/** Extra time for a slow phone. After it, an animation that does not report its end counts as ended. */
const SLACK_MS = 1000;

/** In milliseconds; 0 for a document that does not say. */
function lengthOf(document: object): number {
  const { ip = 0, op = 0, fr = 0 } = document as { ip?: number; op?: number; fr?: number };
  const length = ((op - ip) / fr) * 1000;
  return Number.isFinite(length) ? length : 0;
}

/** Plays an animation once and always calls `onEnd`. A new `key` plays it again. */
export function PlayOnce({ load, onEnd, style }: PlayOnceProps) {
  const [playing, setPlaying] = useState<{ Player: ComponentType<VectorAnimationProps>; source: object }>();
  const latest = useRef(onEnd);
  latest.current = onEnd;
  const state = useRef<{ hasEnded: boolean; timer?: ReturnType<typeof setTimeout> }>({ hasEnded: false }).current;
  const end = () => {
    clearTimeout(state.timer);
    if (state.hasEnded) return;
    state.hasEnded = true;
    latest.current();
  };

  useEffect(() => {
    let isMounted = true;
    state.timer = setTimeout(end, LOADING_MS);
    Promise.all([load(), import('./VectorAnimation')])
      .then(([source, { default: Player }]) => {
        if (!isMounted || state.hasEnded) return;
        clearTimeout(state.timer);
        // On a hidden browser page the animation stands still, and the player would never report its end.
        state.timer = setTimeout(end, lengthOf(source) + SLACK_MS);
        setPlaying({ Player, source });
      })
      .catch((error) => {
        console.debug('animation', error);
        if (isMounted) end();
      });
    return () => {
      isMounted = false;
      clearTimeout(state.timer);
    };
  }, []);

  if (!playing) return <View style={style} />;
  return <playing.Player loop={false} onFinish={end} source={playing.source} style={style} />;
}
