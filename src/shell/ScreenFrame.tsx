import type { ReactNode } from 'react';

/** Phones keep fingers and screen readers away from covered screens by themselves. */
export const ScreenFrame = ({ children }: { children: ReactNode }) => children;
