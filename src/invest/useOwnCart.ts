import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useCart } from './CartContext';
import type { Cart } from './cart';

/**
 * The purchase that the caller's screen is about, from its opening to its end: the `cart` that it was opened with, else
 * the one that was stored by then. The stored one goes on to whatever is bought next, on a screen above perhaps.
 */
export function useOwnCart(): Cart | null {
  const navigation = useNavigation();
  const { cart } = useCart();
  const [found, setFound] = useState(cart);
  // After a restart the stored cart is still being read.
  if (!found && cart) setFound(cart);
  return navigation.getParam<Cart>('cart') ?? found;
}
