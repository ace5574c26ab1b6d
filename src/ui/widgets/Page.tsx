import { Container, type ContainerProps } from '@/ui/kit/Container';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';

/**
 * The frame of a screen without padding: header, content and bottom bar span the whole width. For another colour of the
 * status bar, put an `AppStatusBar` first in it.
 */
export function Page({ children, ...rest }: Omit<ContainerProps, 'paddingHorizontal' | 'paddingVertical'>) {
  return (
    <Container {...rest} paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      {children}
    </Container>
  );
}
