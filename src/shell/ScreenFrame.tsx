import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';

/** Wraps one screen. Phones keep touches and screen readers away from covered screens by themselves. */
export const ScreenFrame = ({ children }: { children: ReactNode }) => (
  <AboveKeyboard isInFront={useIsFocused()} style={{ flex: 1 }}>
    {children}
  </AboveKeyboard>
);
