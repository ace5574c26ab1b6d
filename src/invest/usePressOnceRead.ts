import { useEffect, useState } from 'react';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { type Cart, isAsChosen } from './cart';

/**
 * A press that comes while the server is still being asked counts once it has answered, for whoever has stayed and
 * left the purchase as it was.
 */
export function usePressOnceRead(isReading: boolean, getCart: () => Cart, act: () => void) {
  const stayCheck = useStayCheck();
  const [pressed, setPressed] = useState<{ hasStayed: () => boolean; chosen: Cart }>();
  useEffect(() => {
    if (!pressed || isReading) return;
    setPressed(undefined);
    if (pressed.hasStayed() && isAsChosen(pressed.chosen, getCart())) act();
  }, [pressed, isReading]);
  return {
    isWaiting: Boolean(pressed),
    press: () => setPressed({ hasStayed: stayCheck(), chosen: getCart() }),
  };
}
