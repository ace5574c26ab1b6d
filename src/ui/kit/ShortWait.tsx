import { Loader, type LoaderProps } from './Loader';
import { useLasting } from './useLasting';

const SHORT_MS = 300;

/**
 * For what is there after a moment, as a screen's code: empty at first, since a spinner would only flicker. The header is
 * the same before and after, or a press of the way back in that moment would be lost.
 */
export function ShortWait({ header }: Pick<LoaderProps, 'header'>) {
  const isLong = useLasting(true, SHORT_MS);
  return <Loader header={header} isStill={!isLong} />;
}
