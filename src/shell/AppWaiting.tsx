import type { ReactNode } from 'react';
import { isiOS } from '@/services/platformChecks';
import { Loader } from '@/ui/kit';
import { LottieSplash } from './LottieSplash';
import { useFonts } from './useFonts';

interface AppWaitingProps {
  isLoading: boolean;
  children: ReactNode;
}

/**
 * Shown instead of the app while the stored session is read. On Android the native splash screen covers it at first.
 */
export function AppWaiting({ isLoading, children }: AppWaitingProps) {
  const isWaiting = !useFonts() || isLoading;
  if (isiOS()) return <LottieSplash isLoading={isWaiting}>{children}</LottieSplash>;
  return isWaiting ? <Loader /> : children;
}
