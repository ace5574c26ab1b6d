import type { ReactNode } from 'react';
import { Loader } from '@/ui/kit';

/** Stands in the app's place while the stored session is read. */
export function AppWaiting({ isLoading, children }: { isLoading: boolean; children: ReactNode }) {
  return isLoading ? <Loader /> : children;
}
