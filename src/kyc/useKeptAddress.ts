import { useEffect, useState } from 'react';
import { keptFiles } from '@/services/keptFiles';

/** The address of a stored file, to show or to send it. Undefined while it is looked up, null if there is none. */
export function useKeptAddress(path: string | null | undefined): string | null | undefined {
  const [found, setFound] = useState<{ path: string; address: string | null }>();
  useEffect(() => {
    if (!path) return undefined;
    let isWanted = true;
    const settle = (address: string | null) => isWanted && setFound({ path, address });
    keptFiles.addressOf(path).then(settle, () => settle(null));
    return () => {
      isWanted = false;
    };
  }, [path]);
  if (!path) return null;
  return found?.path === path ? found.address : undefined;
}
