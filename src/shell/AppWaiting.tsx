import type { ReactNode } from 'react';
import { isiOS } from '@/services/platformChecks';
import { Loader } from '@/ui/kit';
import { LottieSplash } from './LottieSplash';

interface AppWaitingProps {
  isLoading: boolean;
  children: ReactNode;
}

/** Stands in the app's place while the stored session is read. Android's own splash lies over it at first. */
export function AppWaiting({ isLoading, children }: AppWaitingProps) {
  if (isiOS()) return <LottieSplash isLoading={isLoading}>{children}</LottieSplash>;
  return isLoading ? <Loader /> : children;
}
