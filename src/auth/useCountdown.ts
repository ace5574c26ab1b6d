import { useEffect, useState } from 'react';

/** Seconds left until a wait is over. It goes by the clock, so it also runs while the app is in the background. */
export function useCountdown(seconds: number) {
  const [until, setUntil] = useState(() => Date.now() + seconds * 1000);
  const [now, setNow] = useState(() => Date.now());
  const left = Math.max(0, Math.ceil((until - now) / 1000));
  const isOver = left === 0;

  useEffect(() => {
    if (isOver) return undefined;
    const timer = setInterval(() => setNow(Date.now()), 250);
    return () => clearInterval(timer);
  }, [isOver, until]);

  const wait = (time: number) => {
    setNow(Date.now());
    setUntil(Date.now() + time * 1000);
  };
  return { left, restart: () => wait(seconds), end: () => wait(0) };
}
