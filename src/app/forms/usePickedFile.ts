import { useEffect, useState } from 'react';
import { pickedCopies } from '@/platform/pickers/copies';
import type { PickedFile } from '@/platform/pickers/types';

/** The one file that a screen has picked. The phone's copy goes once another takes its place, and with the screen. */
export function usePickedFile() {
  const [file, setFile] = useState<PickedFile>();
  useEffect(() => {
    if (!file) return undefined;
    return () => void pickedCopies.remove(file).catch(console.debug);
  }, [file]);
  return [file, setFile] as const;
}
