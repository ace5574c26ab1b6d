import { useEffect, useState } from 'react';
import { pickedCopies } from '@/platform/pickers/copies';
import type { PickedFile } from '@/platform/pickers/types';

/** The file that the user has picked. Its temporary copy is deleted when it is replaced or the screen closes. */
export function usePickedFile() {
  const [file, setFile] = useState<PickedFile>();
  useEffect(() => {
    if (!file) return undefined;
    return () => void pickedCopies.remove(file).catch(console.debug);
  }, [file]);
  return [file, setFile] as const;
}
