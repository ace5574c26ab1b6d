import type { ReactNode } from 'react';
import { Gradient } from './Gradient';

export interface GradientViewProps {
  colors: { start: string; stop: string };
  opacity?: number;
  radius?: number;
  children?: ReactNode;
}

export function GradientView({ colors, opacity, radius = 0, children }: GradientViewProps) {
  return (
    <Gradient
      colors={[colors.start, colors.stop]}
      opacity={opacity}
      style={{ borderRadius: radius, overflow: 'hidden' }}
    >
      {children}
    </Gradient>
  );
}
