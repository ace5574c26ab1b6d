import { Container, type ContainerProps } from '@/ui/kit/Container';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';

/** The frame of a screen whose parts reach from edge to edge: header, content, bar at the foot. */
export function Page({ children, ...rest }: Omit<ContainerProps, 'paddingHorizontal' | 'paddingVertical'>) {
  return (
    <Container {...rest} paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      {children}
    </Container>
  );
}
