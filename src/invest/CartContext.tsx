import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react';
import { CART } from '@/names/storageKeys';
import { retrieveData, storeData } from '@/services/storage';
import type { Cart } from './cart';

export interface CartContextValue {
  /** Null until the stored cart has been read, and while there is none. */
  cart: Cart | null;
  /** Replaces the whole cart. Every reader sees it at once; the promise resolves once it is stored. */
  updateCart(cart: Cart): Promise<void>;
}

export const CartContext = createContext<CartContextValue>({ cart: null, updateCart: async () => undefined });

export const useCart = () => useContext(CartContext);

async function storedCart(): Promise<Cart | null> {
  try {
    const text = await retrieveData(CART);
    const cart: unknown = text ? JSON.parse(text) : null;
    return cart && typeof cart === 'object' ? (cart as Cart) : null;
  } catch {
    return null;
  }
}

/** Holds the one purchase in progress and stores it, so that it survives a restart of the app. */
export function CartProvider({ children }: { children: ReactNode }) {
  const [cart, setCart] = useState<Cart | null>(null);
  const isWritten = useRef(false);

  useEffect(() => {
    storedCart().then((stored) => {
      if (!isWritten.current) setCart(stored);
    });
  }, []);

  const updateCart = useCallback(async (next: Cart) => {
    isWritten.current = true;
    setCart(next);
    await storeData(CART, JSON.stringify(next));
  }, []);

  const value = useMemo(() => ({ cart, updateCart }), [cart, updateCart]);
  return <CartContext value={value}>{children}</CartContext>;
}
