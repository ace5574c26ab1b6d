import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';

/**
 * A picture that did not load, as in a tunnel, comes once it can. The count is the picture's `key`, since it would keep
 * its failure; what stands in its place stays until then.
 */
export function useImageRetry(uri: string | undefined) {
  const [tries, setTries] = useState(0);
  const failed = useRef<string>(undefined);
  useOnReturn(async () => {
    const missing = failed.current;
    if (!missing || missing !== uri || !(await Image.prefetch(missing))) return;
    if (failed.current !== missing) return;
    failed.current = undefined;
    setTries((count) => count + 1);
  });
  const noteFailure = () => {
    failed.current = uri;
  };
  return [tries, noteFailure] as const;
}
