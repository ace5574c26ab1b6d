import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';

/**
 * Retries an image that failed to load, when the connection or the user is back. Pass the returned count as the image's
 * `key`, since a mounted image does not load again. The count changes only once the image can load, so its replacement
 * stays visible until then.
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
