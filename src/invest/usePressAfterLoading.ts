import { useEffect, useState } from 'react';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { type Cart, isUnchanged } from './cart';

/**
 * A press that comes while the server is still being asked counts once it has answered, for whoever has stayed and
 * left the purchase as it was.
 */
export function usePressAfterLoading(isLoading: boolean, getCart: () => Cart, act: () => void) {
  const stayCheck = useStayCheck();
  const [pressed, setPressed] = useState<{ hasStayed: () => boolean; chosen: Cart }>();
  useEffect(() => {
    if (!pressed || isLoading) return;
    setPressed(undefined);
    if (pressed.hasStayed() && isUnchanged(pressed.chosen, getCart())) act();
  }, [pressed, isLoading]);
  return {
    isWaiting: Boolean(pressed),
    press: () => setPressed({ hasStayed: stayCheck(), chosen: getCart() }),
  };
}
