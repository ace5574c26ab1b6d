import type { ReactNode } from 'react';
import { isiOS } from '@/services/platformChecks';
import { Loader } from '@/ui/kit';
import { LottieSplash } from './LottieSplash';
import { useFonts } from './useFonts';

interface AppWaitingProps {
  isLoading: boolean;
  children: ReactNode;
}

/** Stands in the app's place while the stored session is read. Android's own splash lies over it at first. */
export function AppWaiting({ isLoading, children }: AppWaitingProps) {
  const isWaiting = !useFonts() || isLoading;
  if (isiOS()) return <LottieSplash isLoading={isWaiting}>{children}</LottieSplash>;
  return isWaiting ? <Loader /> : children;
}
