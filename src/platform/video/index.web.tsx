import { createElement, useEffect, useRef } from 'react';
import { LISTENING, PAUSE, saysEnded, type VideoProps } from './types';
import { usePausing } from './usePausing';

/** Plays a video of the video service within a screen. */
export function Video({ address, title, width, height, isOnView, onEnded }: VideoProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(onEnded);
  latest.current = onEnded;
  const { origin } = new URL(address);
  const send = (message: string) => frame.current?.contentWindow?.postMessage(message, origin);
  usePausing(isOnView, () => send(PAUSE));

  useEffect(() => {
    const onMessage = ({ source, origin: from, data }: MessageEvent) => {
      const isPlayer = source !== null && source === frame.current?.contentWindow && from === origin;
      if (isPlayer && saysEnded(data)) latest.current?.();
    };
    window.addEventListener('message', onMessage);
    return () => window.removeEventListener('message', onMessage);
  }, [origin]);

  return createElement('iframe', {
    ref: frame,
    src: address,
    title: title || 'Video',
    loading: 'lazy',
    onLoad: () => send(LISTENING),
    allow: 'encrypted-media; picture-in-picture',
    referrerPolicy: 'strict-origin-when-cross-origin',
    style: { display: 'block', width, height, border: 0 },
  });
}
