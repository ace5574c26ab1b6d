import { useEffect, useState } from 'react';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { Container } from './Container';
import { Loader, type LoaderProps } from './Loader';

const SHORT_MS = 300;

/** For what is there after a moment, as a screen's code: empty at first, since a spinner would only flicker. */
export function ShortWait({ header }: Pick<LoaderProps, 'header'>) {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), SHORT_MS);
    return () => clearTimeout(timer);
  }, []);
  if (isLong) return <Loader header={header} />;
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      {header}
    </Container>
  );
}
