import { useEffect, useState } from 'react';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { type Cart, isUnchanged } from '../cart';

/**
 * Remembers a press while data are loading and acts once they are there, unless the user has left the screen or changed
 * the purchase.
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
