import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useCart } from './CartContext';
import type { Cart } from './cart';

/**
 * The purchase that the calling screen is about: its `cart` parameter, or the cart that was stored when it opened. The
 * stored cart changes when the user buys something else on a screen above; this one does not.
 */
export function useOwnCart(): Cart | null {
  const navigation = useNavigation();
  const { cart } = useCart();
  const [found, setFound] = useState(cart);
  // After a restart, the stored cart is still being read.
  if (!found && cart) setFound(cart);
  return navigation.getParam<Cart>('cart') ?? found;
}
