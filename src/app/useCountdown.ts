import { useEffect, useState } from 'react';

const inSeconds = (seconds: number) => Date.now() + seconds * 1000;
const secondsUntil = (time: number) => Math.max(0, Math.ceil((time - Date.now()) / 1000));

/** Counts seconds down. It uses the clock, so it is right after the app was in the background. */
export function useCountdown(seconds: number) {
  const [until, setUntil] = useState(() => inSeconds(seconds));
  const [left, setLeft] = useState(seconds);
  const isOver = left === 0;

  useEffect(() => {
    if (isOver) return undefined;
    const timer = setInterval(() => {
      const rest = secondsUntil(until);
      // The phone's clock was set back.
      if (rest > seconds) setUntil(inSeconds(seconds));
      else setLeft(rest);
    }, 250);
    return () => clearInterval(timer);
  }, [isOver, until, seconds]);

  const wait = (time: number) => {
    setUntil(inSeconds(time));
    setLeft(time);
  };
  return { left, restart: () => wait(seconds), end: () => wait(0) };
}
