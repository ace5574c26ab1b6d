import { useEffect, useState } from 'react';
import { logError } from '@/services/errors';
import { loadFonts } from '@/ui/theme/fonts';

/**
 * True once the fonts are loaded, or have failed to load. Text that is rendered earlier would keep the system's font.
 */
export function useFonts(): boolean {
  const [settled, setSettled] = useState(false);
  useEffect(() => {
    loadFonts()
      .catch((error) => logError(error, { message: 'fonts' }))
      .finally(() => setSettled(true));
  }, []);
  return settled;
}
